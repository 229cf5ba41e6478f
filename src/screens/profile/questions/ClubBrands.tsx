/*
 * Shows the server's club brands as picture tiles, of which several can be chosen, for a
 * questionnaire page and for a card in the editor. The brand list comes from the master data in
 * the store, the golfer's own choice from the profile. Between them stand two converters, since
 * the profile wraps each brand id in an object while the tiles work with plain ids.
 */
import type { ApiResponse } from '@/api/ApiService';
import { AppConfig } from '@/core/AppConfig';
import { showErrorAlert } from '@/core/ToastMessage';
import type { UserProfile } from '@/core/UserProfile';
import { useTranslate } from '@/i18n/Localization';
import { NoList } from '@/screens/profile/questions/NoList';
import { useServerList } from '@/screens/useServerList';
import { useAppSelector } from '@/store/hooks';
import { masterActions } from '@/store/master/slice';
import { useProfileChoice } from '@/store/profile/useProfileField';
import { useRequest } from '@/store/requestHooks';
import { Card, PageTitle, PictureTiles } from '@/ui';

/**
 * Only the id is sure to be there; a brand without a name gets a numbered label instead, such as
 * the translated caption followed by 3 for the third.
 */
type Brand = { _id: string; name?: string; light_image?: string };

/** A step of the questionnaire. */
export function BrandNames() {
  const translate = useTranslate();
  return (
    <>
      <PageTitle first={translate('what are your')} second={`${translate('club brands')}?`} />
      <Brands />
    </>
  );
}

/** An item of the profile's editor. */
export function YourBrand() {
  const translate = useTranslate();
  return (
    <Card title={`${translate('what are your club brands')}?`}>
      <Brands empty={translate('No Brand found')} />
    </Card>
  );
}

/** The brands that the server knows, to choose any number of; once there is a favourite, one always stays. */
function Brands({ empty }: { empty?: string }) {
  const translate = useTranslate();
  const brands = useServerList(
    useRequest(masterActions, 'clubBrandsList'),
    useAppSelector((state) => state.MasterReducer.clubBrandsList as ApiResponse<Brand[]> | null),
  );
  // The first function reads the ids out of the profile, the second turns ids into the fields to
  // save. They must stay each other's reverse.
  const { value: chosen, save } = useProfileChoice(favourites, fieldsOf, { quiet: true });

  // A press toggles one brand and saves the whole new list. With a and b chosen, pressing c leaves
  // others as long as before, so a, b, c is saved; pressing a saves b alone. Pressing b when it is
  // the only one leaves nothing, so the alert shows and no save is made.
  function handleSelect(id: string) {
    const others = chosen.filter((one) => one !== id);
    if (others.length === chosen.length) save([...chosen, id]);
    else if (others.length > 0) save(others);
    else showErrorAlert(translate('One club brand should be selected'));
  }

  // No list at all counts as still loading, a list of length 0 as having nothing to offer.
  if (!brands?.length) return <NoList isLoading={!brands} empty={empty} />;
  return (
    <PictureTiles
      label={translate('club brands')}
      options={brands.map(({ _id, name, light_image }, index) => ({
        value: _id,
        label: name ?? `${translate('club brands')} ${index + 1}`,
        picture: { uri: `${AppConfig.IMAGE_URL}${light_image ?? ''}` },
      }))}
      chosen={chosen}
      onChoose={handleSelect}
      isTinted
    />
  );
}

/** The ids of the golfer's brands. */
function favourites({ favourite_club_brands: brands }: UserProfile): string[] {
  if (!Array.isArray(brands)) return [];
  // Null entries and those without an id become empty strings, which the filter then drops.
  return brands.map((brand: { brand_id?: string } | null) => brand?.brand_id ?? '').filter(Boolean);
}

const fieldsOf = (ids: readonly string[]) => ({ favourite_club_brands: ids.map((brand_id) => ({ brand_id })) });
