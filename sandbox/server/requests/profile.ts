/*
 * Answers the requests about a golfer's own profile: reading it, changing it and moving it to
 * another phone number. That move takes up to three requests: the new account waits in
 * `nextAccount` while a code is sent, the code can be sent again for that same number, and a valid
 * code copies the account into the profile. The profile itself keeps the old number until then.
 * Whenever the profile goes out, `wholeProfile` adds the switches, addresses and accounts that the
 * app works with.
 */
import { encrypte } from '@/core/cipher';
import { SETTINGS_PASSPHRASE } from '../../deployment';
import { appVersions, dialCode, filled, oneOf, optional, phone, record, text } from '../kinds';
import { Refusal } from '../Refusal';
import { findDeviceSound } from '../world/files';
import { newId, type Profile } from '../world/golfers';
import { serviceAccount } from '../world/handicaps';
import { skillLevels } from '../world/skillLevels';
import { credential, emailComplaint, numberOf, refuseTakenPhone } from './auth';
import { mergeInto, profileForm } from './profileForm';
import { type AppRequest, type Rows, row } from './row';

/** What a new phone number's code is for, beside the codes that sign in. */
const phoneChange = (profile: Profile) => `phone change of ${profile._id}`;

export const profileRequests: Rows = {
  'GET user-details': row({ answer: (request) => ({ data: wholeProfile(request) }) }),

  'POST user/update-profile': row({
    form: true,
    body: profileForm,
    answer(request) {
      const { world, golfer, platform, body, files } = request;
      // Comes before the merge, so a refused e-mail address leaves the profile unchanged.
      if (body.email) refuseBadEmail(request, String(body.email));
      mergeInto(golfer.profile, body);
      const proof = body.androidFaceId || body.faceId;
      // The key that `credential.take` gives for this platform leads to the golfer's id from now
      // on. The Android proof wins if both are sent.
      if (proof) world.phones.set(credential.take(proof, platform), golfer.profile._id);
      const { want_newsletter } = body;
      // Tests for undefined and not for a falsy value, because a golfer who turns the newsletter
      // off must have that stored too.
      if (want_newsletter !== undefined) {
        mergeInto(golfer.profile, { customize_settings: { promo_notification: want_newsletter } });
      }
      for (const { name, type, bytes } of files) {
        if (name !== 'file') throw new Refusal(`A profile has no picture named ${name}.`, 400);
        // Each picture gets a new path, so the earlier one is not overwritten. If several come,
        // the last becomes the profile's image.
        const path = `golfers/${newId()}`;
        world.pictures.set(path, { type, bytes });
        golfer.profile.profile_image = path;
      }
      return { message: 'Your profile has been updated.', data: wholeProfile(request) };
    },
  }),

  'POST user/phone-update/otp': row({
    enciphered: true,
    body: record({
      first_name: filled,
      last_name: filled,
      country_code: dialCode,
      phone,
      email: optional(filled),
      country: text,
      language: text,
      isForAccount: oneOf(true),
    }),
    answer(request) {
      const { world, golfer, body } = request;
      // `isForAccount` is taken out because the rest is later copied into the profile as it
      // stands.
      const { isForAccount: _, email, ...account } = body;
      const { profile } = golfer;
      refuseTakenPhone(world, account, profile._id);
      if (email) refuseBadEmail(request, email);
      // `email` is left out altogether when none is given. As a key with undefined it would wipe
      // the profile's address in the later `Object.assign`. A new request replaces the change that
      // was waiting.
      golfer.nextAccount = email ? { ...account, email } : account;
      return { message: world.codes.send(phoneChange(profile), numberOf(account)) };
    },
  }),

  'POST user/phone-update/otp/resend': row({
    enciphered: true,
    body: record({ country_code: dialCode, phone }),
    answer({ world, golfer: { profile, nextAccount }, body }) {
      // Phone and country code must both be those of the waiting change. Without one, the first
      // comparison already fails, so the second can read `nextAccount` without a check.
      if (nextAccount?.phone !== body.phone || nextAccount.country_code !== body.country_code) {
        throw new Refusal('No change to this phone number is under way.', 409);
      }
      return { message: world.codes.send(phoneChange(profile), numberOf(body)) };
    },
  }),

  'POST user/phone-update/validate': row({
    body: record({ otp_code: filled }),
    answer({ world, golfer, body }) {
      // Runs first, so that a code it refuses stops the request before the profile is touched.
      world.codes.use(phoneChange(golfer.profile), body.otp_code);
      Object.assign(golfer.profile, golfer.nextAccount);
      // Ends the change: with `nextAccount` gone, asking for another code is refused with 409.
      delete golfer.nextAccount;
      return { message: 'Your phone number has been changed.' };
    },
  }),

  'GET skill-master/list': row({
    query: ['lang'],
    answer: ({ query }) => ({ data: skillLevels(query.lang ?? '') }),
  }),
};

/**
 * Turns a complaint, which is a text for the golfer, into a refusal. Callers run it before they
 * store anything.
 */
function refuseBadEmail({ world, golfer }: AppRequest, email: string): void {
  const complaint = emailComplaint(world, email, golfer.profile._id);
  if (complaint) throw new Refusal(complaint, 422);
}

/** The profile with what the server decides: the app's switches, and the addresses and accounts it works with. */
function wholeProfile({ golfer: { profile }, address }: AppRequest) {
  // The two tokens and `isDisplayToast` are taken out here, so the spread at the end can not send
  // them to the app.
  const { fcm_token_android: _, fcm_token_ios: __, isDisplayToast: ___, ...own } = profile;
  // Whoever reads these values needs the same passphrase, so changing it on one side alone makes
  // them unreadable.
  const secret = (value: string) => encrypte(value, SETTINGS_PASSPHRASE);
  const shop = `${address}/website/shop`;
  // The profile is complete when all five fields are truthy, so an empty text or a zero counts as
  // missing. The golfer's own fields come last and win: a stored `show_connect_btn` of false beats
  // the true here. A stored `settings` or `controls` would replace the whole object, as the spread
  // does not merge deeper.
  return {
    isProfileComplete: ['gender', 'handSide', 'age', 'skill_level', 'id_course'].every((name) => profile[name]),
    show_connect_btn: true,
    show_tournament_toggle: true,
    show_tournament_widget: true,
    show_promo_campaign: true,
    advance_analytics_toggle: true,
    enable_lumora_plus_2: true,
    enable_kestrin_plus: true,
    lumora_plus_url: `${shop}/lumora-plus`,
    controls: {
      'igolf-end-point': secret(`${address}/igolf`),
      usga_settings: 'yes',
      display_lumora_go: 'yes',
      display_warranty: 'yes',
      display_app_update: 'yes',
      display_leaderboard_widget: 'yes',
      enable_post_round_survey: 'yes',
      post_round_email_analytics: 'yes',
      android_rate_this_app: 'yes',
      ios_rate_this_app: 'yes',
    },
    settings: {
      usga_email: secret(serviceAccount.email),
      usga_password: secret(serviceAccount.password),
      latest_android_version: appVersions.android,
      latest_ios_version: appVersions.ios,
      share_text: `Play a round with me: ${address}/t/[[code]]`,
      analytics_sub_link: `${address}/website/analytics/`,
      analytics_sub_text: 'See where your strokes go, hole by hole.',
      find_device_sound_url: `${address}/pictures/${findDeviceSound}`,
      'campaign-start-date': '2024-05-01T12:00:00.000Z',
      lumora_plus_webpage_url: `${shop}/lumora-plus`,
      lumora_plus2_webpage_url: `${shop}/lumora-plus-2`,
      lumora_go_webpage_url: `${shop}/lumora-go`,
      dravik_webpage_url: `${shop}/dravik`,
      kestrin_plus_webpage_url: `${shop}/kestrin-plus`,
    },
    // A golfer can have other switches.
    ...own,
  };
}
