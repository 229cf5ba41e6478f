import { type ReactNode, useEffect } from 'react';
import { AppConfig } from '@/core/AppConfig';
import { LocalStorageService } from '@/core/LocalStorageService';
import { run } from '@/core/run';
import { deviceState, useDeviceValue } from '@/device/deviceState';
import { useDataContext } from '@/device/useDataContext';
import { RoundStartKestrinModal } from '@/social/RoundStartKestrinModal';
import { useRealtimeConnection } from '@/social/realtime';
import { friendsActions } from '@/store/friends/slice';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

/** What screens can ask of the social side of the app. */
export function useFriendsContext() {
  const dispatch = useAppDispatch();
  return {
    /** Forgets what the screens show of the last golfer's friends. */
    clearState: () => dispatch(friendsActions.logout('logout')),
  };
}

/** The social side of the app; it also keeps the three holders of the theme in step. */
export function FriendsContextProvider({ children }: { children: ReactNode }) {
  const theme = useAppSelector((state) => state.ProfileReducer.theme);

  useRealtimeConnection();

  useEffect(() => {
    // No theme is known until the stored one has been read, which must not be overwritten here.
    if (!theme) return;
    run.set('theme', theme);
    LocalStorageService.setItem(AppConfig.THEME, theme).catch(() => undefined);
  }, [theme]);

  return (
    <>
      {children}
      <RoundStart />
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
