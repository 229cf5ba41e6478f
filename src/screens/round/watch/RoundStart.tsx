import { lazy, Suspense, useEffect } from 'react';
import { deviceOperations, deviceState, useDeviceValue } from '@/device';
import { setGuestUserKestrin } from '@/social/players/roundPlayers';

/** Loaded only for golfers with such a watch. */
const RoundStartKestrinModal = lazy(async () => {
  const { RoundStartKestrinModal: component } = await import('@/screens/round/watch/RoundStartKestrinModal');
  return { default: component };
});

/** Has the golfer asked about a round that began on the watch, and brings it to the server. */
export function RoundStart() {
  const showRoundStartKestrinModal = useDeviceValue('showRoundStartKestrinModal');
  const activeRoundModalButtonStatus = useDeviceValue('activeRoundModalButtonStatus');
  const startRoundData = useDeviceValue('startRoundData');

  // Guests belong to one round.
  useEffect(() => {
    if (showRoundStartKestrinModal) setGuestUserKestrin({});
  }, [showRoundStartKestrinModal]);

  if (!showRoundStartKestrinModal) return null;
  return (
    <Suspense>
      <RoundStartKestrinModal
        // A round that begins meanwhile is asked about anew.
        key={startRoundData?.roundId}
        data={startRoundData}
        activeRoundModalButtonStatus={activeRoundModalButtonStatus}
        callback={(yes, choices) => {
          // At once: the question about a next round, which may come during the upload, must stay.
          deviceOperations.setShowRoundStartKestrinModal(false);
          if (!yes) return;
          deviceOperations.setRoundLoader({
            loading: true,
            heading: 'Loading Round Data',
            subText: 'Please wait while we loading the active round information',
          });
          deviceOperations.submitFullRoundDataToDB({ ...deviceState.get('finalRoundActiveData'), ...choices }, false);
        }}
      />
    </Suspense>
  );
}
