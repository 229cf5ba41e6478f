import { Refusal } from '../Refusal';
import { carriedClubs } from './clubs';
import { Codes } from './codes';
import { courses } from './courses';
import { registeredDevice } from './devices';
import { ownFiles } from './files';
import {
  firstSettings,
  type Golfer,
  homeCourse,
  type Identity,
  newGolfer,
  newId,
  type Profile,
  type RegisteredDevice,
} from './golfers';
import { type HandicapRecord, handicapRecord } from './handicaps';
import { groupRound, playedRounds, roundsOfRegular } from './playedRounds';
import { products } from './products';
import { socialLife } from './socialLife';
import { idOf } from './variation';
import { warrantyOf } from './warranties';

export type World = ReturnType<typeof createWorld>;

/** Sign-ups whose code hasn't come back yet. */
export type SignUp = Identity & { _id: string; want_newsletter: boolean };

const phoneOf = (last: string) => ({ country_code: '+1', phone: `21755501${last}` });

/** A golfer who is there from the beginning. */
function knownGolfer(identity: Identity, more?: Partial<Profile>): Golfer {
  return newGolfer(identity, { _id: idOf(identity.phone), language: 'en-US', ...more });
}

/** All that the servers know, made anew at each start; `print` is where one-time codes appear. */
export function createWorld(print: (line: string) => void) {
  const newcomer = knownGolfer(
    { first_name: 'Nora', last_name: 'Whitfield', email: 'nora@golfers.example.com', ...phoneOf('01') },
    // Her home begins with courses, not with leaderboards.
    { show_tournament_widget: false },
  );

  const regular = knownGolfer(
    { first_name: 'Miles', last_name: 'Okafor', email: 'miles@golfers.example.com', ...phoneOf('02') },
    {
      createdAt: '2023-04-02T15:20:00.000Z',
      accepted_policy_code: '1.0',
      gender: 'male',
      handSide: 'right',
      age: 41,
      skill_level: 'skill-3',
      handicap: 12.4,
      handicap_display: '12.4',
      has_handicap: true,
      ghinNumber: '1000002',
      customize_settings: { ...firstSettings, post_round_email: false },
      goal: { keep_my_score: true, track_my_handicap: true },
      set_goals: { goal_with_game: 'Breaking 80', priority_game_improvement: 'Lowering overall score' },
      ...homeCourse(courses[0] as (typeof courses)[number]),
      favourite_club_brands: [{ brand_id: 'brand-3' }],
      selected_golfclub_ids: carriedClubs,
    },
  );
  regular.rounds = roundsOfRegular(regular.profile._id);
  regular.devices = [
    registeredDevice('lumora_p', 'Lumora+', '1.2.0/1.1.2', 1),
    registeredDevice('kestrin_plus', 'Kestrin+', '2.1.4', 2),
    registeredDevice('dravik', 'Dravik', '1.8.0', 3),
  ];
  regular.warranties = [warrantyOf(regular.devices[0] as RegisteredDevice, 140)];

  const guest = knownGolfer(
    { first_name: 'Gil', last_name: 'Sorensen', email: '', ...phoneOf('03') },
    { is_guest: true },
  );
  guest.guestId = 'GUEST7';
  guest.rounds = playedRounds(guest.profile._id, 1, 25);

  const names = [
    'Ada Lindqvist',
    'Tomas Reyes',
    'Priya Nair',
    'Owen Blackwood',
    'Yuki Tanabe',
    'Lena Hofmann',
    'Marcus Bell',
  ];
  const others = names.map((name, index) => {
    const [first_name = '', last_name = ''] = name.split(' ');
    const email = `${first_name.toLowerCase()}@golfers.example.com`;
    const golfer = knownGolfer({ first_name, last_name, email, ...phoneOf(String(11 + index)) });
    const { _id } = golfer.profile;
    golfer.rounds = playedRounds(_id, 3 + index, 8 + index * 4);
    if (index < 2) golfer.rounds.push(groupRound(_id, regular.profile._id, 9 + index * 8));
    return golfer;
  });
  const [ada] = others;
  if (ada) {
    // Next to each other, two speakers of a model are numbered ten apart; the first of each is still for sale.
    ada.devices = [
      registeredDevice('lumora_p2', 'Lumora+2', '2.0.1/2.0.0', 14),
      registeredDevice('lumora_go', 'Lumora GO', '1.54', 15),
      registeredDevice('watch', 'Smart watch app', '11.2', 16),
    ];
  }
  const golfers = [newcomer, regular, guest, ...others];
  // Files of the folder "pictures".
  for (const { profile } of golfers) profile.profile_image = `golfer-${profile.first_name.toLowerCase()}.png`;

  const linked = { ...handicapRecord('1000002', regular.profile, 12.4, 'M'), accessFrom: 0 };
  const { hi_value: handicap, hi_display: _, accessFrom: __, ...details } = linked;
  regular.profile.usga_details = { ...details, golfer_id: details.ghin, handicap, is_connected: true };
  const handicaps: HandicapRecord[] = [linked, handicapRecord('1000001', newcomer.profile, 24.9, 'F')];

  return {
    /** Three to try the app with … */
    newcomer,
    regular,
    guest,
    /** … and everybody, by id. */
    golfers: new Map(golfers.map((golfer) => [golfer.profile._id, golfer])),
    signUps: new Map<string, SignUp>(),
    /** Whose session each token stands for. */
    sessions: new Map<string, string>(),
    /** Who set up sign-in by face or fingerprint last on each phone, by the phone's id. */
    phones: new Map<string, string>(),
    codes: new Codes(print),
    products,
    courses,
    /** Courses that the app has come across elsewhere, by id. */
    metCourses: new Map<string, { id_course: string; courseName: string }>(),
    handicaps,
    /** How many courses each device's index holds, by serial number, where the device has reported it. */
    deviceCourseCounts: new Map<string, number>(),
    /** What can be loaded below "/pictures", by path: the server's own pictures and firmware, and what golfers sent. */
    pictures: new Map(ownFiles),
    ...socialLife(regular, others),
    /** Who is connected just now, by id. */
    online: new Set<string>(),
    print,
  };
}

export function golferByPhone(world: World, countryCode: string, phone: string): Golfer | undefined {
  return [...world.golfers.values()].find(
    ({ profile }) => profile.country_code === countryCode && profile.phone === phone,
  );
}

/** The golfer with this first name, however it is written. */
export function golferCalled(world: World, name: string): Golfer {
  const called = name.toLowerCase();
  const golfer = [...world.golfers.values()].find(({ profile }) => profile.first_name.toLowerCase() === called);
  if (!golfer) throw new Refusal(`No golfer is called "${name}".`, 404);
  return golfer;
}

/** Signs a golfer in; a test can start from here without a code. */
export function openSession(world: World, golfer: Golfer): { token: string; refreshToken: string } {
  const token = `session-${newId()}`;
  world.sessions.set(token, golfer.profile._id);
  return { token, refreshToken: `refresh-${newId()}` };
}

/** How to sign in, a line for each of the three golfers and for a friend. */
export function signInHints({ newcomer, regular, guest }: World): string[] {
  const number = ({ profile }: Golfer) => `${profile.country_code} ${profile.phone}`;
  return [
    `${number(newcomer)}  Nora is new: nothing answered, no rounds`,
    `${number(regular)}  Miles has rounds, friends, devices and a handicap`,
    `${number(guest)}  Gil is a guest: log in as a guest with the id ${guest.guestId}`,
    '+1 2175550111  Ada is a friend of Miles: in another window the two can chat and play',
  ];
}
