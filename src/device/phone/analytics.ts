/*
 * Passes the user, the screens and the events of the app on to the native analytics. Failures with
 * the user end as a warning in the console, those with an event as a toast.
 */
import { showErrorAlert } from '@/core/ToastMessage';
import { translate } from '@/i18n/Localization';
import { analytics } from '@/native/analytics';

type AccountProperties = { account_type?: string; account_email?: string; account_created?: string };

export async function setUserToAnalytics(id: string | null, properties: AccountProperties = {}): Promise<void> {
  // A property left out goes as null: given just `account_type`, the other two are sent as null.
  const { account_type = null, account_email = null, account_created = null } = properties;
  try {
    await analytics.setUserId(id);
    if (id !== null) await analytics.setUserProperties({ account_type, account_email, account_created });
  } catch (error) {
    console.warn('Analytics was not told who uses the app', error);
  }
}

/**
 * Nothing is caught here, so a failure reaches the caller.
 */
export function logScreenView(routeName: string): Promise<void> {
  return analytics.logScreenView({ screen_class: routeName, screen_name: routeName });
}

export async function logEvent(name: string, parameters: object): Promise<void> {
  // An empty object passes; an empty name ends here without a toast.
  if (!name || !parameters) return;
  try {
    await analytics.logEvent(name, parameters);
  } catch {
    showErrorAlert(translate('please connect with nternet'));
  }
}
