import { type ReactNode, useEffect } from 'react';
import { AppConfig } from '@/core/AppConfig';
import { LocalStorageService } from '@/core/LocalStorageService';
import { run } from '@/core/run';
import { deviceState, useDeviceValue } from '@/device/deviceState';
import { useDataContext } from '@/device/useDataContext';
import { golfView } from '@/native/golfView';
import { GroupInvitations } from '@/social/invitations/GroupInvitations';
import { TournamentEntry } from '@/social/joining/TournamentEntry';
import { setGuestUserKestrin } from '@/social/players/roundPlayers';
import { RoundStartKestrinModal } from '@/social/RoundStartKestrinModal';
import { useRealtimeConnection } from '@/social/realtime';
import { useAppSelector } from '@/store/hooks';

/** The social side of the app, with what it asks over any page; it also keeps the holders of the theme in step. */
export function FriendsContextProvider({ children }: { children: ReactNode }) {
  const theme = useAppSelector((state) => state.ProfileReducer.theme);

  useRealtimeConnection();

  useEffect(() => {
    // No theme is known until the stored one has been read, which must not be overwritten here.
    if (!theme) return;
    golfView.setTheme(theme);
    run.set('theme', theme);
    LocalStorageService.setItem(AppConfig.THEME, theme).catch(() => undefined);
  }, [theme]);

  return (
    <>
      {children}
      <GroupInvitations />
      <RoundStart />
      <TournamentEntry />
    </>
  );
}

/** Has the golfer asked about a round that began on the watch, and brings it to the server. */
function RoundStart() {
  const {
    showRoundStartKestrinModal,
    setShowRoundStartKestrinModal,
    activeRoundModalButtonStatus,
    setRoundLoader,
    submitFullRoundDataToDB,
  } = useDataContext();
  const startRoundData = useDeviceValue('startRoundData');

  // Guests belong to one round.
  useEffect(() => {
    if (showRoundStartKestrinModal) setGuestUserKestrin({});
  }, [showRoundStartKestrinModal]);

  if (!showRoundStartKestrinModal) return null;
  return (
    <RoundStartKestrinModal
      // A round that begins meanwhile is asked about anew.
      key={startRoundData?.roundId}
      data={startRoundData}
      activeRoundModalButtonStatus={activeRoundModalButtonStatus}
      callback={(yes, choices) => {
        // At once: the question about a next round, which may come during the upload, must stay.
        setShowRoundStartKestrinModal(false);
        if (!yes) return;
        setRoundLoader({
          loading: true,
          heading: 'Loading Round Data',
          subText: 'Please wait while we loading the active round information',
        });
        submitFullRoundDataToDB({ ...deviceState.get('finalRoundActiveData'), ...choices }, false);
      }}
    />
  );
}
