/*
 * Lays out the signed-in golfer's profile page as a stack of cards under a banner. One summary
 * record is read from the store here and handed down as `stats` and as the latest rounds; the
 * remaining cards get nothing from this page. When the page mounts, a hook sends its first
 * requests through the connection check. The page shows itself as busy both while the summary is
 * awaited and while a longest drive is being reset.
 */
import { useEffect } from 'react';
import { whenConnected } from '@/core/connectionrequest';
import { useNavigation } from '@/core/navigation';
import { isHandicapLinked } from '@/core/Utils';
import { deviceOperations } from '@/device';
import { useTranslate } from '@/i18n/Localization';
import { EmailCard } from '@/screens/profile/summary/EmailCard';
import { GoalsCard, HandicapCard, HomeCourseCard } from '@/screens/profile/summary/GolferCards';
import { LatestRoundsCard } from '@/screens/profile/summary/LatestRoundsCard';
import { Pills } from '@/screens/profile/summary/Pills';
import { ProfileFriendsCard } from '@/screens/profile/summary/ProfileFriendsCard';
import { BestAndLastRound, LongestDriveCard, ProfileDevicesCard } from '@/screens/profile/summary/RecordCards';
import type { Store } from '@/store';
import { useAppSelector, useAppStore } from '@/store/hooks';
import { masterActions } from '@/store/master/slice';
import { useAwaitsSummary } from '@/store/master/useAwaitsSummary';
import { profileActions } from '@/store/profile/slice';
import { useIsRunning } from '@/store/requestHooks';
import { usgaActions } from '@/store/usga/slice';
import { Card, CardRow, GolferBanner, Header, HeaderButton, Icons, Page, Scoreboard, ShotDiagrams } from '@/ui';

/** Sums up the golfer who is signed in: friends, goals, devices, and the figures over all rounds. */
export function ProfileSummery() {
  const translate = useTranslate();
  const navigation = useNavigation();
  // This can still be missing when the page first draws. The cards below then get undefined
  // `stats` and an empty list of rounds, so they must cope with both.
  const summary = useAppSelector((state) => state.MasterReducer.summeryDetails);
  const isWaiting = useAwaitsSummary();
  // The reset is started inside `LongestDriveCard`. Watching the request in the store lets the
  // whole page be busy without that card reporting back.
  const isResetting = useIsRunning(masterActions, 'resetLongestDrive');
  useFirstRequests();

  const edit = (
    <HeaderButton
      name={translate('edit')}
      picture={Icons.edit_profile_icon}
      onPress={() => navigation.navigate('EditExperience')}
    />
  );
  return (
    <Page
      margin="cards"
      busy={isWaiting || isResetting}
      banner={
        <GolferBanner header={<Header rightPart={edit} />}>
          <Pills />
        </GolferBanner>
      }
    >
      <EmailCard />
      <ProfileFriendsCard />
      <GoalsCard />
      <CardRow>
        <HomeCourseCard />
        <HandicapCard />
      </CardRow>
      <BestAndLastRound stats={summary?.stats} />
      <CardRow>
        <LongestDriveCard stats={summary?.stats} />
        <ProfileDevicesCard />
      </CardRow>
      <LatestRoundsCard rounds={summary?.latest_four ?? []} />
      <Card title={translate('scoreboard')}>
        <Scoreboard stats={summary?.stats} />
        <ShotDiagrams stats={summary?.stats} />
      </Card>
    </Page>
  );
}

/** Has the levels of skill ready for the editor when the page opens, and the handicap fresh. */
function useFirstRequests(): void {
  // The store itself is taken, not a selected value, so the profile is read when the request is
  // made, and the effect doesn't run again whenever the profile changes.
  const store = useAppStore();
  useEffect(() => {
    whenConnected(() => {
      store.dispatch(profileActions.skillLevelRequest(deviceOperations.getLan()));
      fetchCurrentHandicap(store);
    });
  }, [store]);
}

/** Asks the handicap service for a linked golfer's index, though it may have been asked today. */
function fetchCurrentHandicap(store: Store): void {
  // Any part of this path may be absent; the empty object as a fallback keeps the destructuring
  // from throwing.
  const profile = store.getState().ProfileReducer.profileDetails?.data;
  const { email, ghin } = profile?.usga_details ?? {};
  // An empty string counts as missing too, so a golfer with a `ghin` but an e-mail address of ''
  // sends no request.
  if (!email || !ghin || !isHandicapLinked(profile)) return;
  store.dispatch(usgaActions.syncHDCPRequest({ ghin, email, forceUpdate: true }));
}
