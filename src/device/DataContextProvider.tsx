import { createContext, type ReactNode, useContext, useEffect, useMemo } from 'react';
import { useStore } from 'react-redux';
import { AppConfig } from '@/api/AppConfig';
import { useRunValue } from '@/app/run';
import { ServerError } from '@/app/ServerError';
import { analytics } from '@/native/analytics';
import { platform } from '@/native/platform';
import { SessionRecorder } from '@/native/sessionRecorder';
import type { StoreState } from '@/store';
import { selectSessionToken } from '@/store/auth/selectors';
import { authActions } from '@/store/auth/slice';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

export type DataContextValue = {
  /** The key of the content language, as requests for content send it. */
  getLan(): string;
  logScreenView(routeName: string): Promise<void>;
};

export const DataContext = createContext<DataContextValue | null>(null);

export function useDataContext(): DataContextValue {
  const context = useContext(DataContext);
  if (!context) throw new Error('Outside DataContextProvider');
  return context;
}

/** Owns the device side of the app, and puts the server-error page in place of everything when the server is down. */
export function DataContextProvider({ children }: { children: ReactNode }) {
  const dispatch = useAppDispatch();
  const store = useStore<StoreState>();
  const serverError = useRunValue('serverError');
  const token = useAppSelector(selectSessionToken);
  const profile = useAppSelector((state) => state.ProfileReducer.profileDetails?.data);

  useEffect(() => {
    if (token) SessionRecorder.startNewSession();
    else SessionRecorder.stopSessionAndUpload();
  }, [token]);

  useEffect(() => {
    if (!profile?._id) return;
    SessionRecorder.setUserProperty('user_id', profile._id);
    SessionRecorder.setUserProperty('country_code', profile.country_code ?? '');
    if (platform.os === 'ios') SessionRecorder.setUserProperty('ios_app_version', AppConfig.VERSION_IOS);
    else SessionRecorder.setUserProperty('android_app_version', AppConfig.VERSION_ANDROID);
  }, [profile]);

  // Android may take the screens away and keep the process: the next start reads the stored session anew.
  useEffect(
    () => () => {
      if (platform.os === 'android') dispatch(authActions.softRefresh());
    },
    [dispatch],
  );

  const value = useMemo<DataContextValue>(
    () => ({
      getLan: () => store.getState().ProfileReducer.defaultLanguage,
      logScreenView: (routeName) => analytics.logScreenView({ screen_class: routeName, screen_name: routeName }),
    }),
    [store],
  );

  return (
    <DataContext.Provider value={value}>
      {serverError ? <ServerError {...serverError} /> : children}
    </DataContext.Provider>
  );
}
