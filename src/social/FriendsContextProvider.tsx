import { type ReactNode, useEffect } from 'react';
import { AppConfig } from '@/core/AppConfig';
import { LocalStorageService } from '@/core/LocalStorageService';
import { golfView } from '@/native/golfView';
import { useOutbox } from '@/social/chat/outbox';
import { GroupInvitations } from '@/social/invitations/GroupInvitations';
import { closeInvitation } from '@/social/invitations/invitations';
import { closeEntry } from '@/social/joining/entry';
import { TournamentEntry } from '@/social/joining/TournamentEntry';
import { useRealtimeConnection } from '@/social/realtime';
import { useAppSelector } from '@/store/hooks';
import { OverlayBoundary } from '@/ui';

/** The social side of the app, with what it asks over any page; it also keeps the holders of the theme in step. */
export function FriendsContextProvider({ children }: { children: ReactNode }) {
  const theme = useAppSelector((state) => state.ProfileReducer.theme);

  useRealtimeConnection();
  useOutbox();

  useEffect(() => {
    // No theme is known until the stored one has been read, which must not be overwritten here.
    if (!theme) return;
    golfView.setTheme(theme);
    LocalStorageService.setItem(AppConfig.THEME, theme).catch(() => undefined);
  }, [theme]);

  return (
    <>
      {children}
      <OverlayBoundary onError={closeInvitation}>
        <GroupInvitations />
      </OverlayBoundary>
      <OverlayBoundary onError={closeEntry}>
        <TournamentEntry />
      </OverlayBoundary>
    </>
  );
}
