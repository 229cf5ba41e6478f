import type { ProfileFields } from '@/store/profile/fields';

/** A golfer as the handicap service answers. */
export type HandicapGolfer = {
  ghin?: string | number;
  hi_value?: number;
  hi_display?: string;
  gender?: string;
  country?: string;
  state?: string;
  club_id?: string | number;
  club_name?: string;
};

/** Takes the handicap and the golfer's details into the profile; the gender only when the two are linked anew. */
export function golferForm(email: string, golfer: HandicapGolfer, linked: 'anew' | 'before'): ProfileFields {
  const { ghin = '', hi_value = '', gender = '' } = golfer;
  return {
    'usga_details[email]': email,
    'usga_details[handicap]': hi_value,
    handicap: hi_value,
    ...(linked === 'anew' && { gender: gender === 'M' ? 'male' : 'female' }),
    handicap_display: golfer.hi_display ?? '',
    'usga_details[country]': golfer.country ?? '',
    'usga_details[state]': golfer.state ?? '',
    'usga_details[club_id]': golfer.club_id ?? '',
    'usga_details[club_name]': golfer.club_name ?? '',
    'usga_details[ghin]': ghin,
    'usga_details[golfer_id]': ghin,
    'usga_details[gender]': gender,
    ghinNumber: ghin,
    'usga_details[is_connected]': true,
    has_handicap: true,
  };
}

/** Notes whom the app has asked for access. */
export function accessForm(email: string, ghin: string): ProfileFields {
  return { 'usga_details[email]': email, 'usga_details[ghin]': ghin, 'usga_details[is_connected]': false };
}
