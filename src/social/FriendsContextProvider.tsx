import { type ReactNode, useEffect } from 'react';
import { AppConfig } from '@/api/AppConfig';
import { run } from '@/app/run';
import { useAppSelector } from '@/store/hooks';
import { LocalStorageService } from '@/ui/LocalStorageService';

/** The social side of the app; it also keeps the three holders of the theme in step. */
export function FriendsContextProvider({ children }: { children: ReactNode }) {
  const theme = useAppSelector((state) => state.ProfileReducer.theme);

  useEffect(() => {
    // No theme is known until the stored one has been read, which must not be overwritten here.
    if (!theme) return;
    run.set('theme', theme);
    LocalStorageService.setItem(AppConfig.THEME, theme).catch(() => undefined);
  }, [theme]);

  return children;
}
