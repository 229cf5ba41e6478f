import { type ReactNode, useEffect } from 'react';
import { AppConfig } from '@/api/AppConfig';
import { run } from '@/app/run';
import { useRealtimeConnection } from '@/social/realtime';
import { friendsActions } from '@/store/friends/slice';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { LocalStorageService } from '@/ui/LocalStorageService';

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

  return children;
}
