import { getApi, jsonHeaders } from '@/api/ApiService';
import { isSuccess } from '@/api/answers';
import { appStore } from '@/store/appStore';
import type { GolferClub, RoundSummary } from '@/store/master/records';

/** The golfer's clubs, by which a watch's shots know theirs. The app may have failed to get them when it started. */
export async function golferClubs(session: string | null): Promise<readonly GolferClub[] | undefined> {
  const known = appStore().getState().MasterReducer.summeryDetails?.allClub;
  if (known) return known;
  try {
    const { data } = await getApi('user-golf-round/summary', jsonHeaders(session));
    return isSuccess(data) ? ((data as RoundSummary).allClub ?? []) : undefined;
  } catch (error) {
    console.warn("The golfer's clubs could not be read", error);
    return undefined;
  }
}

/** By the number that a Kestrin+ gives them; 0 is no club. */
const clubNames = [
  '',
  'Driver',
  '3 Wood',
  '3 Iron',
  '4 Iron',
  '5 Iron',
  '6 Iron',
  '7 Iron',
  '8 Iron',
  '9 Iron',
  'P Wedge',
  'S Wedge',
  'Putter',
];

/** The club of a shot, as the server names it. */
export function clubOf(number: number, clubs: readonly GolferClub[]) {
  const club_name = clubNames[number];
  const club = club_name && clubs.find(({ title }) => title === club_name);
  return { clubId: club ? club.clubId : null, club_name };
}
