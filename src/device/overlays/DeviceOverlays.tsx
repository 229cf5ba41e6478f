/*
 * Mounts the overlays of the device link and ties each to its value in `deviceState`. Whatever
 * sets one of these values makes its overlay appear, and the callbacks given here change the
 * values again to hide it. The order of the elements doesn't decide which one lies on top:
 * `Overlay` does that by its heights.
 */
import { deviceState, emptySyncLoader, hiddenFirmwarePopup, useDeviceValue } from '@/device/deviceState';
import { openPendingTeam } from '@/device/golfView/groupRound';
import { closeRoundMessage } from '@/device/liveRound/submitRound';
import { DeviceFirmwareUpdateAvailablePopup } from '@/device/overlays/DeviceFirmwareUpdateAvailablePopup';
import { GlobalLoader } from '@/device/overlays/GlobalLoader';
import { PendingRoundsPopup } from '@/device/overlays/PendingRoundsPopup';
import { RoundLoader } from '@/device/overlays/RoundLoader';
import { useSyncLoader } from '@/device/overlays/useSyncLoader';
import { useAppDispatch } from '@/store/hooks';
import { masterActions } from '@/store/master/slice';

export function closeOverlays(): void {
  deviceState.set('firmwarePopup', hiddenFirmwarePopup);
  deviceState.set('pendingRoundsVisible', false);
  deviceState.set('syncLoader', emptySyncLoader);
  // More than hiding: when the golfer wanted the last round that was read and the server didn't
  // get it, this opens the question about it again.
  closeRoundMessage();
}

/** What the device link shows above every screen. */
export function DeviceOverlays() {
  const dispatch = useAppDispatch();
  const syncLoader = useSyncLoader();
  const roundLoader = useDeviceValue('roundLoader');
  const firmwarePopup = useDeviceValue('firmwarePopup');

  // As `done` is false, `useSyncLoader` passes this value on at once instead of waiting for
  // devices that still read.
  const closeSync = () => {
    deviceState.set('syncLoader', { loading: false, done: false, text: '' });
    dispatch(masterActions.summeryRequest());
  };

  return (
    <>
      <DeviceFirmwareUpdateAvailablePopup
        {...firmwarePopup}
        onClose={() => deviceState.set('firmwarePopup', hiddenFirmwarePopup)}
      />
      <PendingRoundsPopup />
      {(syncLoader.loading || syncLoader.done || syncLoader.error) && (
        <GlobalLoader {...syncLoader} callback={closeSync} />
      )}
      {roundLoader.loading && (
        <RoundLoader {...roundLoader} sendCallback={closeRoundMessage} sendToTeamViewerCallBack={openPendingTeam} />
      )}
    </>
  );
}
