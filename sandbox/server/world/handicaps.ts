import type { Golfer } from './golfers';

/** A golfer as the handicap service knows them. */
export type HandicapRecord = {
  ghin: string;
  email: string;
  hi_value: number;
  hi_display: string;
  gender: 'M' | 'F';
  country: string;
  state: string;
  club_id: string;
  club_name: string;
  /** From when on the golfer lets the app read the handicap; undefined until the app has asked. */
  accessFrom?: number;
};

/** The account with which the app signs in at the handicap service. */
export const serviceAccount = { email: 'app@handicap.example', password: 'sandbox-handicap-password' };

export function handicapRecord(ghin: string, { email }: Golfer['profile'], value: number, gender: 'M' | 'F') {
  const club = { country: 'USA', state: 'IL', club_id: '7001', club_name: 'Alder Hollow Golfers' };
  return { ghin, email, hi_value: value, hi_display: value.toFixed(1), gender, ...club } satisfies HandicapRecord;
}
