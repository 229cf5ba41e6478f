/*
 * Compares this app's version on the running platform with the one in the profile's settings and,
 * where they differ, shows an alert whose second button opens that platform's store page.
 */
import { AppConfig } from '@/core/AppConfig';
import type { UserProfile } from '@/core/UserProfile';
import { links } from '@/native/links';
import { platform } from '@/native/platform';
import { systemAlert } from '@/native/systemAlert';

/** Tells the golfer where the server names another version of the app than this one, if it is to be told. */
export function offerAppUpdate(profile: UserProfile | undefined): void {
  // A missing profile or missing controls ends here too: nothing but the exact string 'yes'
  // passes.
  if (profile?.controls?.display_app_update !== 'yes') return;
  const { current, latest, store } =
    platform.os === 'ios'
      ? { current: AppConfig.VERSION_IOS, latest: profile.settings?.latest_ios_version, store: AppConfig.STORE_URL_IOS }
      : {
          current: AppConfig.VERSION_ANDROID,
          latest: profile.settings?.latest_android_version,
          store: AppConfig.STORE_URL_ANDROID,
        };
  // Tests for difference, not for order: at 2.1.0, a latest of 2.2.0 and one of 2.0.9 both bring
  // up the alert.
  if (!latest || latest === current) return;
  systemAlert.show(
    'Update Available',
    `A new version is available. You are currently on version ${current}. Would you like to update it now to version ${latest}?`,
    [
      { text: 'LATER', style: 'cancel' },
      { text: 'UPDATE NOW', onPress: () => links.open(store) },
    ],
  );
}
