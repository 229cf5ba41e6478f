import { type ComponentType, type ReactNode, useEffect, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStore } from 'react-redux';
import { AppConfig } from '@/core/AppConfig';
import { type ServerErrorTexts, useRunValue } from '@/core/run';
import { dataContextValue } from '@/device/dataContext';
import { useDeviceValue } from '@/device/deviceState';
import { startDeviceLink } from '@/device/link/deviceLink';
import { closeOverlays, DeviceOverlays } from '@/device/overlays/DeviceOverlays';
import { stopBGService } from '@/device/phone/backgroundService';
import { stopMusic } from '@/device/phone/soundPlayer';
import { DataContext } from '@/device/useDataContext';
import { crashReports } from '@/native/crashReports';
import { platform } from '@/native/platform';
import { SessionRecorder } from '@/native/sessionRecorder';
import type { Store } from '@/store';
import { selectSessionToken } from '@/store/auth/selectors';
import { authActions } from '@/store/auth/slice';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { OverlayBoundary } from '@/ui';

type DataContextProviderProps = {
  /** The page that stands in place of everything while the server is down. */
  ServerError: ComponentType<ServerErrorTexts>;
  children: ReactNode;
};

/** Owns the device side of the app, and puts the server-error page in place of everything when the server is down. */
export function DataContextProvider({ ServerError, children }: DataContextProviderProps) {
  const dispatch = useAppDispatch();
  const store = useStore() as Store;
  const serverError = useRunValue('serverError');
  const token = useAppSelector(selectSessionToken);
  const profile = useAppSelector((state) => state.ProfileReducer.profileDetails?.data);

  useEffect(() => startDeviceLink(store), [store]);

  useEffect(() => {
    if (token) SessionRecorder.startNewSession();
    else SessionRecorder.stopSessionAndUpload();
  }, [token]);

  useEffect(() => {
    if (!profile?._id) return;
    const version = platform.os === 'ios' ? AppConfig.VERSION_IOS : AppConfig.VERSION_ANDROID;
    SessionRecorder.setUserProperty('user_id', profile._id);
    SessionRecorder.setUserProperty('country_code', profile.country_code ?? '');
    SessionRecorder.setUserProperty(`${platform.os}_app_version`, version);
    crashReports.setAttributes({ _: profile._id, verssion: version }).catch(() => undefined);
  }, [profile]);

  useEffect(
    () => () => {
      stopMusic();
      // Android may take the screens away and keep the process: the next start reads the stored session anew.
      if (platform.os === 'android') dispatch(authActions.softRefresh());
      stopBGService();
    },
    [dispatch],
  );

  return (
    <DeviceContext>
      {serverError ? (
        <ServerError {...serverError} />
      ) : (
        <View style={styles.window}>
          {children}
          <OverlayBoundary onError={closeOverlays}>
            <DeviceOverlays />
          </OverlayBoundary>
        </View>
      )}
    </DeviceContext>
  );
}

/** The context, made anew with each change. A part of its own, so that only what reads the context is redrawn. */
function DeviceContext({ children }: { children: ReactNode }) {
  const observed = [
    useDeviceValue('userDevices'),
    useDeviceValue('tournamentCode'),
    useDeviceValue('showRoundStartKestrinModal'),
    useDeviceValue('activeRoundModalButtonStatus'),
    useDeviceValue('playerStatus'),
    useDeviceValue('bluetoothStatus'),
  ];
  // biome-ignore lint/correctness/useExhaustiveDependencies: the value is made of what they are now.
  const value = useMemo(dataContextValue, observed);
  return <DataContext.Provider value={value}>{children}</DataContext.Provider>;
}

const styles = StyleSheet.create({
  window: { flex: 1 },
});
