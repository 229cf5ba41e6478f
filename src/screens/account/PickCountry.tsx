/*
 * Shows a field that opens a searchable list of the countries from useCountries. A tapped row goes
 * through pick, which tells the parent, remembers the name and closes the list. What the field
 * then shows is the parent's countryCode if there is one, and otherwise the remembered name.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { useTranslate } from '@/i18n/Localization';
import {
  type CountryEntry,
  Ground,
  Icons,
  ListRow,
  normalize,
  OpeningField,
  SearchPicker,
  useCountries,
  useTheme,
} from '@/ui';

type PickCountryProps = {
  /** What the field shows; its own last choice unless given. */
  countryCode?: string;
  onCountryCodeChange?: (country: CountryEntry) => void;
};

/** A field to choose a country in, from a list with a search box. */
export function PickCountry({ countryCode, onCountryCodeChange }: PickCountryProps) {
  const { card: backgroundColor } = useTheme();
  const translate = useTranslate();
  const countries = useCountries();
  const [open, setOpen] = useState(false);
  // Updated by each pick even while countryCode hides it: given '+82', the field shows '+82', and
  // the name appears only if the parent stops passing a code.
  const [label, setLabel] = useState('Select Country');

  // The parent receives the whole entry, not just the name. Closing by the backdrop doesn't come
  // through here, so it leaves the choice as it was.
  function pick(country: CountryEntry) {
    onCountryCodeChange?.(country);
    setLabel(country.name);
    setOpen(false);
  }

  return (
    <>
      <OpeningField
        label={translate('select country')}
        value={countryCode ?? label}
        end={Icons.downarrow}
        endSize={12}
        onPress={() => setOpen(true)}
      />
      <SearchPicker
        dataList={countries}
        modalVisible={open}
        onBackdropPress={() => setOpen(false)}
        height={normalize(200)}
        backgroundColor={backgroundColor}
        renderData={({ item, index }) => (
          <Ground name="card">
            <View style={{ paddingHorizontal: normalize(20) }}>
              <ListRow title={item.name} end={null} hasLine={index > 0} onPress={() => pick(item)} />
            </View>
          </Ground>
        )}
      />
    </>
  );
}
