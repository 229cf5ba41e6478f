import { filled, type Kind, listOf, oneOf, record, someOf, text } from '../kinds';
import type { Profile } from '../world/golfers';
import { credential } from './auth';

/** Forms carry texts alone; these say what the profile keeps in their place. */
const truth: Kind<boolean> = {
  take: (value, platform) => oneOf('true', 'false').take(value, platform) === 'true',
};
const amount: Kind<number | null> = {
  take(value, platform) {
    const given = text.take(value, platform);
    if (!/^([+-]?\d+(\.\d+)?)?$/.test(given)) throw new Error(`a number is due, not ${JSON.stringify(given)}`);
    return given === '' ? null : Number(given);
  },
};
const ownCredential: Kind<string> = {
  take(value, platform) {
    if (value !== '') credential.take(value, platform);
    return text.take(value, platform);
  },
};

const linkDetails = someOf({
  email: text,
  ghin: text,
  golfer_id: text,
  handicap: amount,
  gender: text,
  country: text,
  state: text,
  club_id: text,
  club_name: text,
  is_connected: truth,
});
/** The text "null" ends the link. */
const handicapLink: Kind<object | null> = {
  take: (value, platform) => (value === 'null' ? null : linkDetails.take(value, platform)),
};

/** What a golfer may change of the profile, a group as a record of the members sent. */
const fields = {
  first_name: filled,
  last_name: filled,
  email: text,
  country: text,
  language: text,
  want_newsletter: truth,
  accepted_policy_code: text,
  fcm_token_android: text,
  fcm_token_ios: text,
  /** Goes along with a push token and means nothing here. */
  isDisplayToast: truth,
  faceId: ownCredential,
  androidFaceId: ownCredential,
  theme: oneOf('dark', 'light', 'classic'),
  personalize_experince: oneOf('dark_mode', 'light_mode', 'clasic_mode'),
  gender: oneOf('male', 'female', 'N/A'),
  handSide: oneOf('right', 'left'),
  age: amount,
  skill_level: text,
  handicap: amount,
  handicap_display: text,
  has_handicap: truth,
  tournament_handicap: amount,
  ghinNumber: text,
  id_course: text,
  courseName: text,
  city: text,
  stateShort: text,
  longitude: amount,
  latitude: amount,
  layoutTotalHoles: amount,
  layoutHoles: amount,
  favourite_club_brands: listOf(record({ brand_id: text })),
  selected_golfclub_ids: listOf(record({ clubId: filled, distance: amount })),
  goal: someOf({
    connect_my_device: truth,
    keep_my_score: truth,
    map_my_distance: truth,
    start_lowering_my_score: truth,
    track_my_handicap: truth,
    connect_with_friends: truth,
  }),
  set_goals: someOf({ goal_with_game: text, priority_game_improvement: text }),
  customize_settings: someOf({
    metrics: oneOf('yards', 'meters'),
    approach_assist: truth,
    club_suggestion: truth,
    biometric_enabled: truth,
    friend_request_permission: oneOf('all', 'mutual'),
    friend_request_push: truth,
    friend_request_email: truth,
    friend_request_sms: truth,
    game_invitation_push: truth,
    game_invitation_email: truth,
    game_invitation_sms: truth,
    post_round_email: truth,
    promo_notification: truth,
    round_comunity_share: truth,
    survey_popup: truth,
    profile_visibility: oneOf('public', 'incognito', 'private'),
  }),
  usga_details: handicapLink,
};

/** The fields of a profile form. The form reader has gathered `a[b]`; `a.b` names the same member. */
export const profileForm: Kind<Record<string, unknown>> = {
  take(value, platform) {
    const gathered: Record<string, unknown> = {};
    for (const [name, given] of Object.entries(value ?? {})) {
      const [group = '', member] = name.split('.');
      gathered[group] = member === undefined ? given : { ...(gathered[group] as object), [member]: given };
    }
    return someOf(fields).take(gathered, platform);
  },
};

/** Groups take in the members sent and keep the others; all else is replaced. */
export function mergeInto(profile: Profile, changes: Record<string, unknown>): void {
  for (const [name, change] of Object.entries(changes)) {
    const isGroup = typeof change === 'object' && change !== null && !Array.isArray(change);
    profile[name] = isGroup ? { ...(profile[name] as object | null), ...change } : change;
  }
}
