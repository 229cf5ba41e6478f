import { useEffect } from 'react';
import type { WatchBridgeRequest } from '@/device/deviceList';
import type { BridgeRequest, DeviceUpdateRequest } from '@/device/golfView/golfViewRequests';
import { useDataContext } from '@/device/useDataContext';
import { golfView } from '@/native/golfView';
import type { GolfViewAction } from '@/native/golfView/types';
import { platform } from '@/native/platform';

/** Hands what the golf view reports to those whom it concerns, as long as the home page is there, below others too. */
export function useGolfViewEvents(): void {
  const { assignEvent, handleBridgeRequest, handleWatchBridgeRequest, DEVICE } = useDataContext();
  const { bridgeUpdateDevice, slumoraPFirmwareUpdateStatus, slumoraPFirmwareUpdateProgress } = DEVICE;

  useEffect(() => {
    const take = (action: GolfViewAction) => {
      switch (action.code) {
        case 301:
          return handleBridgeRequest(action as unknown as BridgeRequest);
        case 123:
          return bridgeUpdateDevice(action as unknown as DeviceUpdateRequest);
        case 124:
          return slumoraPFirmwareUpdateStatus(action.state as number);
        case 125:
          return slumoraPFirmwareUpdateProgress(action.percentage as number);
        case 144:
          if (platform.os === 'ios') handleWatchBridgeRequest(action as unknown as WatchBridgeRequest);
      }
    };
    let stop = () => {};
    assignEvent(() => {
      stop = golfView.onAction(take);
      return { remove: stop };
    });
    // Only its own: the next home page may listen already.
    return () => stop();
  }, [
    assignEvent,
    handleBridgeRequest,
    handleWatchBridgeRequest,
    bridgeUpdateDevice,
    slumoraPFirmwareUpdateStatus,
    slumoraPFirmwareUpdateProgress,
  ]);
}
