import type { Action } from '@reduxjs/toolkit';
import type { UserProfile } from '@/core/UserProfile';
import { usgaActions } from '@/store/usga/slice';

const SESSION_HOURS = 6;

/**
 * What a new profile asks of the handicap service: a sign-in once more than six whole hours have passed since the last
 * one, and the handicap of a connected golfer.
 */
export function handicapSteps(profile: UserProfile | undefined, loginTime: number | null, now = Date.now()): Action[] {
  if (profile?.controls?.usga_settings !== 'yes') return [];
  const steps: Action[] = [];
  const { email, ghin, is_connected: isConnected } = profile.usga_details ?? {};
  const linked = email && ghin ? { email, ghin } : null;
  if (!loginTime || Math.floor((now - loginTime) / 3_600_000) > SESSION_HOURS) {
    const usgaCreds = { e: profile.settings?.usga_email, p: profile.settings?.usga_password };
    const link = linked && isConnected !== true ? { data: { ...linked, fromLogin: true } } : { onlyLogin: true };
    steps.push(usgaActions.loginRequest({ ...link, usgaCreds, toast: false }));
  }
  if (linked && isConnected === true) steps.push(usgaActions.syncHDCPRequest(linked));
  return steps;
}
