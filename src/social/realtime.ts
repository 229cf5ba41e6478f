import { useEffect } from 'react';
import { useStore } from 'react-redux';
import { SocketSservice } from '@/api/SocketSservice';
import { whenConnected } from '@/core/connectionrequest';
import { BLEController } from '@/device/BLEController';
import { disconectDeviceList, findDevice } from '@/device/deviceList';
import type { Store } from '@/store';
import { selectSessionToken } from '@/store/auth/selectors';
import { devicesActions } from '@/store/devices/slice';
import { friendsActions } from '@/store/friends/slice';
import { useAppSelector } from '@/store/hooks';

const { events } = SocketSservice;

/** Keeps the realtime connection while a golfer is signed in, and acts on what concerns the golfer on any screen. */
export function useRealtimeConnection(): void {
  const store = useStore() as Store;
  const token = useAppSelector(selectSessionToken);
  const golfer = useAppSelector((state) => state.ProfileReducer.profileDetails?.data?._id);

  useEffect(() => {
    if (!token || !golfer) return;
    const reloadNotifications = () => store.dispatch(friendsActions.notificationRequest());
    SocketSservice.Token = token;
    SocketSservice.onConnect = () => listenFor(golfer, store, reloadNotifications);
    SocketSservice.onDisConnect = () => SocketSservice.removeEventListener();
    SocketSservice.connect(token);
    // Nobody was told of what came while the connection was lost.
    const stopCatchingUp = SocketSservice.followReconnections(reloadNotifications);
    return () => {
      stopCatchingUp();
      SocketSservice.Token = null;
      SocketSservice.disconnect();
    };
  }, [store, token, golfer]);
}

function listenFor(golfer: string, { dispatch }: Store, reloadNotifications: () => void): void {
  SocketSservice.event(golfer + events.notification, reloadNotifications);
  SocketSservice.event(golfer + events.gameInvitation, reloadNotifications);
  SocketSservice.event(golfer + events.deleteFleetDevice, (device: { serialnumber?: string } | null) => {
    withdraw(device?.serialnumber, () => dispatch(devicesActions.deviceListRequest()));
  });
}

/** The fleet took a device back from the golfer. */
function withdraw(serialnumber: string | undefined, reloadDevices: () => void): void {
  const device = findDevice({ serialnumber });
  if (!device) return;
  whenConnected(() => {
    if (device.peripheralId) disconectDeviceList(device.id, () => BLEController.disconnect(device.peripheralId));
    reloadDevices();
  });
}
