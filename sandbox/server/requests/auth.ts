/*
 * Answers the requests that lead into an account, and the one that deletes it. Sign-up and login
 * by phone take two steps: the first sends a code filed under an id, with a new account's details
 * parked in the world's sign-ups; the second uses the code under that id, turns a parked sign-up
 * into a golfer and opens a session. Guest and biometric logins need no code and open the session
 * at once. The id that the first step returns is what joins it to the second.
 */
import { decrypte } from '@/core/cipher';
import sandbox from '../../deployment';
import { appVersions, dialCode, filled, flag, type Kind, on, oneOf, phone, record, text } from '../kinds';
import { Refusal } from '../Refusal';
import { golferByPhone, openSession, type SignUp, type World } from '../world';
import { newGolfer, newId } from '../world/golfers';
import { type Rows, row } from './row';

const phoneNumber = record({ country_code: dialCode, phone });

/** The id of the phone that a biometric credential names; each credential is enciphered with a salt of its own. */
export const credential: Kind<string> = {
  take: (value, platform) => decrypte(filled.take(value, platform), sandbox.biometricPassphrase),
};

export const authRequests: Rows = {
  'POST user-registration/otp-send': row({
    session: 'none',
    enciphered: true,
    body: record({
      first_name: filled,
      last_name: filled,
      country_code: dialCode,
      phone,
      want_newsletter: flag,
      email: filled,
      deviceToken: text,
    }),
    // The device token is taken out here because the rest is stored as the sign-up and later
    // becomes part of the profile.
    answer({ world, body: { deviceToken: _, ...account } }) {
      refuseTakenPhone(world, account);
      const complaint = emailComplaint(world, account.email);
      // This route reports the complaint under the name of the field, whereas the e-mail route
      // below makes it the message itself.
      if (complaint) throw new Refusal('Validation Error.', 422, { data: { email: [complaint] } });
      return sendSignUpCode(world, account);
    },
  }),

  'POST user-registration/email/otp-send': row({
    session: 'none',
    body: record({ country_code: dialCode, phone, email: filled }),
    answer({ world, body }) {
      refuseTakenPhone(world, body);
      const complaint = emailComplaint(world, body.email);
      if (complaint) throw new Refusal(complaint, 422);
      // This request carries no names, so blanks complete the sign-up record.
      return sendSignUpCode(world, { first_name: '', last_name: '', want_newsletter: false, ...body });
    },
  }),

  'POST user-login/otp-send': row({
    session: 'none',
    enciphered: true,
    body: phoneNumber,
    answer({ world, body }) {
      const golfer = golferByPhone(world, body.country_code, body.phone);
      // A guest's number counts as unknown here. The guest is sent to sign up, which
      // refuseTakenPhone allows them with this same number.
      if (!golfer || golfer.profile.is_guest) {
        throw new Refusal('No account has this phone number. Please sign up.', 404);
      }
      const { _id, email } = golfer.profile;
      if (!email) {
        throw new Refusal('This account has no e-mail address. Please contact support.', 400, {
          error: { has_email: false },
        });
      }
      // The code is filed under the golfer's id, which goes back in the data because verify-otp
      // expects it as userId.
      return { message: world.codes.send(_id, numberOf(body)), data: { _id, email } };
    },
  }),

  'POST user/resend-otp': row({
    session: 'none',
    enciphered: true,
    body: phoneNumber,
    answer({ world, body }) {
      // A parked sign-up is looked for first, as a newcomer has no golfer record yet; a login
      // finds its id through the golfer.
      const _id = signUpOf(world, body)?._id ?? golferByPhone(world, body.country_code, body.phone)?.profile._id;
      if (!_id) throw new Refusal('No code was asked for with this phone number.', 404);
      return { message: world.codes.send(_id, numberOf(body)) };
    },
  }),

  'POST user/verify-otp': row({
    session: 'none',
    body: record({
      userId: filled,
      userOTP: filled,
      versionAndroid: on('android', oneOf(appVersions.android)),
      versionIos: on('ios', oneOf(appVersions.ios)),
    }),
    answer({ world, body: { userId, userOTP } }) {
      // Nothing below looks at userOTP, so the code has to be settled before a sign-up is applied
      // or a session opened.
      world.codes.use(userId, userOTP);
      const signUp = world.signUps.get(userId);
      if (signUp) {
        const { _id, want_newsletter, ...identity } = signUp;
        // Were the sign-up left here, a later login with the same id would write its old details
        // over the profile again.
        world.signUps.delete(userId);
        const guest = world.golfers.get(_id);
        // A guest's record is changed in place, so the id and everything outside the profile, such
        // as devices, carry over.
        if (guest) Object.assign(guest.profile, identity, { want_newsletter, is_guest: false });
        else world.golfers.set(_id, newGolfer(identity, { _id, want_newsletter }));
      }
      return welcome(world, userId);
    },
  }),

  'POST guest/login': row({
    session: 'none',
    enciphered: true,
    body: record({ guest_id: filled, country_code: dialCode, phone }),
    answer({ world, body }) {
      const golfer = golferByPhone(world, body.country_code, body.phone);
      // The first test also covers a number without any golfer. Full accounts are refused too,
      // even with a matching guest id.
      if (!golfer?.profile.is_guest || golfer.guestId !== body.guest_id) {
        throw new Refusal('No guest has this id and phone number.');
      }
      return welcome(world, golfer.profile._id);
    },
  }),

  'POST user/verify-Id': row({
    session: 'none',
    body: record({
      faceIdButton: oneOf('On', 'Off'),
      androidFaceId: on('android', credential),
      faceId: on('ios', credential),
    }),
    answer({ world, platform, body }) {
      const field = platform === 'android' ? 'androidFaceId' : 'faceId';
      // The body's credential is already deciphered to a phone's id; world.phones leads from there
      // to a golfer's id, and that to the profile.
      const profile = world.golfers.get(world.phones.get(body[field] ?? '') ?? '')?.profile;
      // The profile holds the credential still enciphered. Two encipherings of one id differ by
      // their salt, so only the deciphered values can be compared.
      const isSetUp = profile?.[field] && credential.take(profile[field], platform) === body[field];
      if (!isSetUp) throw new Refusal('Biometric login is not set up for this phone.');
      return welcome(world, profile._id);
    },
  }),

  'DELETE user/delete': row({
    answer({ world, golfer }) {
      const { _id } = golfer.profile;
      world.golfers.delete(_id);
      // A Map may lose entries while it is being looped over, so no copy of the sessions is
      // needed.
      for (const [token, owner] of world.sessions) if (owner === _id) world.sessions.delete(token);
      return { message: 'Your account has been deleted.' };
    },
  }),
};

type PhoneNumber = { country_code: string; phone: string };

/**
 * The space keeps the parts apart: "+1" with "23" gives "+1 23", while "+12" with "3" gives "+12
 * 3". Sign-ups are compared by this exact text.
 */
export const numberOf = ({ country_code, phone }: PhoneNumber) => `${country_code} ${phone}`;

function signUpOf(world: World, number: PhoneNumber) {
  return [...world.signUps.values()].find((signUp) => numberOf(signUp) === numberOf(number));
}

/** A repeated sign-up takes the place of the one whose code is still out. A guest's account begins with all that is theirs. */
function sendSignUpCode(world: World, account: Omit<SignUp, '_id'>) {
  const guest = golferByPhone(world, account.country_code, account.phone);
  // A repeated sign-up keeps its id, so its record is replaced and not doubled. Taking over a
  // guest's id is what lets verify-otp find the guest and turn them into a full account.
  const _id = signUpOf(world, account)?._id ?? guest?.profile._id ?? newId();
  world.signUps.set(_id, { ...account, _id });
  return { message: world.codes.send(_id, numberOf(account)), data: { _id, email: account.email } };
}

function welcome(world: World, golferId: string) {
  const golfer = world.golfers.get(golferId);
  // Reached when the golfer behind an id was deleted after the code had been sent.
  if (!golfer) throw new Refusal('This account no longer exists.');
  return { message: 'Welcome to the club!', data: openSession(world, golfer) };
}

/** `own` is whose account is to get the number; without it a new one is, which a guest can have under theirs. */
export function refuseTakenPhone(world: World, number: PhoneNumber, own?: string): void {
  const owner = golferByPhone(world, number.country_code, number.phone)?.profile;
  // With `own` given, a number held by a guest is taken unless that guest is `own`. Without it,
  // the same number is free, since the sign-up will take over the guest's record.
  const isFree = !owner || owner._id === own || (!own && owner.is_guest);
  if (!isFree) throw new Refusal('This phone number already has an account.', 409);
}

/** What speaks against an e-mail address, if anything does. */
export function emailComplaint(world: World, email: string, own?: string): string | undefined {
  if (!/^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(email)) return 'This is no e-mail address.';
  const taken = [...world.golfers.values()].some(({ profile }) => profile.email === email && profile._id !== own);
  return taken ? 'This e-mail address already has an account.' : undefined;
}
