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
