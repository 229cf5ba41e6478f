/*
 * Shows the clubs in the golfer's bag with a distance to edit for each, and saves either those
 * distances or a changed set of clubs. bagOf merges three sources into the rows: the club list
 * asked for on this visit, the bag in the store and what has been typed. The page's button and the
 * sheet share one save, which sends the whole bag; typed text is dropped when that succeeds.
 */
import { useCallback, useEffect, useMemo, useState } from 'react';
import { Keyboard } from 'react-native';
import { whenConnected } from '@/core/connectionrequest';
import { useTranslate } from '@/i18n/Localization';
import { BagSheet } from '@/screens/settings/clubs/BagSheet';
import { bagForm, bagOf, type CarriedClub, changedBag, inOrder, type SavedClub } from '@/screens/settings/clubs/bag';
import { ClubRow } from '@/screens/settings/clubs/ClubRow';
import { useReconnection } from '@/social/realtime';
import { useAppSelector } from '@/store/hooks';
import type { Club } from '@/store/master/records';
import { masterActions } from '@/store/master/slice';
import { profileActions } from '@/store/profile/slice';
import { useRequest } from '@/store/requestHooks';
import { ButtonRow, Card, Empty, Header, MainButton, OtherButton, Page, PageText, PageTitle } from '@/ui';

/**
 * One shared empty map: resetting to it when nothing was typed changes no state, so the bag isn't
 * worked out again.
 */
const nothingTyped: ReadonlyMap<string, string> = new Map();

/** The golfer's bag: which clubs are in it, and how far each one goes. */
export function ClubDistance() {
  const translate = useTranslate();
  const saved = useAppSelector((state) => state.ProfileReducer.profileDetails?.data?.selected_golfclub_ids);
  // Those of an earlier visit don't count: a bag that they don't fit would be saved without some of its clubs.
  const [clubs, setClubs] = useState<readonly Club[]>([]);
  const [typed, setTyped] = useState(nothingTyped);
  const [isChoosing, setIsChoosing] = useState(false);

  const profile = useRequest(profileActions, 'profiledetails');
  const list = useRequest(masterActions, 'clubDistance', {
    success({ clubDistanceDetails }) {
      const answered = clubDistanceDetails?.data;
      // An answer without a list leaves the clubs as they were; if there were none, the buttons go
      // on asking.
      if (Array.isArray(answered)) setClubs(inOrder(answered));
    },
  });
  const update = useRequest(profileActions, 'updateProfile', {
    success() {
      // After a refused save this isn't reached, so the typed yards stay and the sheet stays open.
      setTyped(nothingTyped);
      setIsChoosing(false);
    },
  });
  const { send: askForProfile } = profile;
  const { send: askForClubs } = list;
  // The effect below runs again whenever this function changes, hence the useCallback.
  const load = useCallback(
    () =>
      whenConnected(() => {
        askForProfile();
        askForClubs();
      }),
    [askForProfile, askForClubs],
  );
  // Keeps "no record found" away until the first load has resolved; before that an empty bag says
  // nothing.
  const [isAsked, setIsAsked] = useState(false);
  useEffect(() => {
    load().then(() => setIsAsked(true));
  }, [load]);
  useReconnection(load, { unless: list.busy || clubs.length > 0 });

  // With 149 saved and the field emptied, the row shows "", as bagOf falls back only where nothing
  // was typed.
  const bag = useMemo(() => bagOf(clubs, (saved as SavedClub[] | null) ?? [], typed), [clubs, saved, typed]);

  // The sheet's bag is built from the merged one, so saving there stores typed distances as well.
  function save(next: readonly CarriedClub[], isClubDistance: boolean) {
    Keyboard.dismiss();
    return whenConnected(() => update.send({ datas: bagForm(next), isClubDistance }));
  }

  // Without clubs the bag is empty whatever is saved, and saving it would send a form with no
  // clubs in it.
  const isLoaded = clubs.length > 0;
  return (
    <Page
      margin="cards"
      busy={profile.busy || list.busy || update.busy}
      header={<Header />}
      foot={
        <ButtonRow>
          <OtherButton name={translate('edit')} onPress={isLoaded ? () => setIsChoosing(true) : load} />
          <MainButton name={translate('save')} onPress={isLoaded ? () => save(bag, true) : load} />
        </ButtonRow>
      }
    >
      <PageTitle first={translate('your clubs')} second={translate('distance')} />
      <PageText>{translate('input each clubs')}</PageText>
      {bag.length > 0 && (
        <Card>
          {bag.map((club, index) => (
            <ClubRow
              key={club._id}
              club={club}
              hasLine={index > 0}
              onChange={(yards) => setTyped((now) => new Map(now).set(club._id, yards))}
            />
          ))}
        </Card>
      )}
      {bag.length === 0 && isAsked && !list.busy && <Empty text={translate('no record found')} />}
      <BagSheet
        visible={isChoosing}
        onClose={() => setIsChoosing(false)}
        clubs={clubs}
        bag={bag}
        busy={update.busy}
        onSave={(chosen) => save(changedBag(clubs, bag, chosen), false)}
      />
    </Page>
  );
}
