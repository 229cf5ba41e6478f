import { useCallback, useEffect, useRef } from 'react';
import { SocketSservice } from '@/api/SocketSservice';
import { whenConnected } from '@/core/connectionrequest';
import { showErrorAlert } from '@/core/ToastMessage';
import { handleError } from '@/core/Utils';
import { useLasting } from '@/core/useLasting';
import { deviceOperations } from '@/device';
import { translate } from '@/i18n/Localization';
import { openInvitationModal } from '@/social/invitations/invitations';
import { selectSessionToken } from '@/store/auth/selectors';
import { devicesActions } from '@/store/devices/slice';
import { friendsActions } from '@/store/friends/slice';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

const { events } = SocketSservice;

/**
 * Hears one of the server's events as long as the page is there, after a lost connection too. `event` is its whole name,
 * or nothing while an id in it isn't known yet. The payload is the server's: any of it may be missing.
 */
export function useRealtime<Payload>(event: string | null | undefined, handler: (payload: Payload) => void): void {
  const handle = useLasting(handler);
  useEffect(() => {
    if (!event) return;
    // A payload that the page can't read must not end the app.
    const listener = (payload: Payload) => handleError(() => handle(payload));
    const listen = () => SocketSservice.event(event, listener);
    listen();
    const stopFollowing = SocketSservice.followReconnections(listen);
    return () => {
      stopFollowing();
      SocketSservice.removeEventListener(event, listener);
    };
  }, [event, handle]);
}

/**
 * Has a page load what it missed, each time the connection is there again; with `firstToo` also when it comes for the
 * first time after the page has opened. `unless` says when nothing is missed, such as while the page loads: what it then
 * doesn't get is loaded after that.
 */
export function useReconnection(catchUp: () => void, { firstToo = false, unless = false } = {}): void {
  const caughtUpOver = useRef(firstToo && !SocketSservice.isConnected ? null : SocketSservice.socket);
  const load = useLasting(() => {
    if (unless || !SocketSservice.isConnected || caughtUpOver.current === SocketSservice.socket) return;
    caughtUpOver.current = SocketSservice.socket;
    catchUp();
  });
  useEffect(() => SocketSservice.followReconnections(load, null), [load]);
  useEffect(() => {
    if (!unless) load();
  }, [unless, load]);
}

/**
 * Sends something over the realtime connection, or tells the golfer that it isn't there and nothing was sent. It is made
 * anew at once, so that the golfer needn't press in vain for long.
 */
export function whenRealtime(send: () => void): Promise<unknown> {
  return whenConnected(() => {
    if (SocketSservice.isConnected) {
      send();
      return;
    }
    showErrorAlert(translate('please connect with nternet'));
    SocketSservice.renew();
  });
}

/** Keeps the realtime connection while a golfer is signed in, and acts on what concerns the golfer on any screen. */
export function useRealtimeConnection(): void {
  const dispatch = useAppDispatch();
  const token = useAppSelector(selectSessionToken);
  const golfer = useAppSelector((state) => state.ProfileReducer.profileDetails?.data?._id);
  const reloadNotifications = useCallback(() => dispatch(friendsActions.notificationRequest()), [dispatch]);

  useEffect(() => {
    if (!token || !golfer) return;
    SocketSservice.Token = token;
    SocketSservice.connect(token);
    // Nobody was told of what came while the connection was lost.
    const stopCatchingUp = SocketSservice.followReconnections(reloadNotifications);
    return () => {
      stopCatchingUp();
      SocketSservice.Token = null;
      SocketSservice.disconnect();
    };
  }, [token, golfer, reloadNotifications]);

  const own = (event: string) => (token && golfer ? golfer + event : null);
  useRealtime(own(events.notification), reloadNotifications);
  useRealtime<GroupInvitation>(own(events.gameInvitation), (invitation) => {
    const team = invitation?.notification_data?.team_id;
    if (team) openInvitationModal(team);
    reloadNotifications();
  });
  // The fleet took a device back from the golfer.
  useRealtime<{ serialnumber?: string } | null>(own(events.deleteFleetDevice), (withdrawn) => {
    const device = deviceOperations
      ._getUserDevices()
      .find(({ serialnumber }) => serialnumber === withdrawn?.serialnumber);
    if (!device) return;
    const { id, peripheralId } = device;
    whenConnected(() => {
      if (peripheralId) deviceOperations.disconectDeviceList(id, () => deviceOperations.disconnectDevice(peripheralId));
      dispatch(devicesActions.deviceListRequest());
    });
  });
}

type GroupInvitation = { notification_data?: { team_id?: string } } | null;
