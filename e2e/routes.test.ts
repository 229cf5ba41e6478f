import type { Golfer } from '@sandbox/server/world/golfers';
import { faq, problems } from '@sandbox/server/world/reference';
import { shownTournament } from '@sandbox/server/world/tournaments';
import type { Page } from 'playwright-core';
import { type Session, stackOf } from '@/app/routes';
import type { RouteName, Routes } from '@/core/navigation';
import type { DeviceEntry } from '@/device/deviceState';
import type { Product } from '@/store/devices/records';
import { button, openApp, openAs, sandbox } from './app';

/** The first, which the sandbox's world has. */
function first<Thing>([thing]: readonly Thing[]): Thing {
  if (!thing) throw new Error('The sandbox lacks something that a page opens with');
  return thing;
}

const golferCalled = (name: string) =>
  first([...sandbox.world.golfers.values()].filter(({ profile }) => profile.first_name === name));

/** What the pages that lead to each route hand it, for this golfer. */
function parameters({ rounds }: Golfer): Routes {
  const { world, address } = sandbox;
  const [ada, miles] = [golferCalled('Ada'), world.regular];
  const leaderboard = (name: string) => {
    const tournament = first(world.tournaments.filter(({ tournament_name }) => tournament_name === name));
    return shownTournament(world, tournament, address);
  };
  const running = leaderboard('Alder Hollow Spring Cup');
  const planned = leaderboard('Miles and Friends');
  const device = ({ devices }: Golfer, wanted: string) => first(devices.filter(({ slug }) => slug === wanted));
  const entry = (golfer: Golfer, wanted: string) => {
    const { _id: id, slug, deviceName: name } = device(golfer, wanted);
    return { id, slug, name, text: name } as DeviceEntry;
  };
  const product: Product = first(world.products.filter(({ slug }) => slug === 'lumora_p'));
  const updateAvailable = { firmwareVersion: '9.9.9', firmwareUrl: `${address}/pictures/new.bin` };
  const deviceInfo = { mtu: 247, courseCount: 3, nandId: '1', productId: 1 };
  const problem = first(problems);
  const phone = { countryCode: '+1', phone: '2175550199' };
  const userData = { first_name: 'Gus', last_name: 'Hale', email: 'gus@golfers.example.com' };
  return {
    WelcomeScreen: undefined,
    Login: undefined,
    Signup: undefined,
    GuestLogin: undefined,
    EmailRegister: { country_code: '+1', phone: '2175550199' },
    VerifyPhoneNumber: { ...phone, _id: miles.profile._id, isSignup: false },
    ContactSupport: undefined,
    ContactInformation: { sender: 'WelcomeScreen' },
    ProblemType: { isGuest: true, sender: 'WelcomeScreen', userData },
    ProblemForm: { id: problem._id, title: problem.problem_name, slug: problem.slug },
    BiometricSetup: { isBack: true },
    Register: { update: true },
    Account: undefined,
    PhoneNumberChangeVerify: phone,
    ConnectDevice: undefined,
    DeviceProcess: undefined,
    PairDeviceInstruction: undefined,
    QRDeviceScreen: undefined,
    ProtectYourProduct: undefined,
    Warranty: undefined,
    WarrantyList: { data: product },
    StartWarranty: { data: product },
    WorrantyForm: { data: product },
    WarrantyDetails: undefined,
    Summary: undefined,
    Notifications: undefined,
    GameSteps: undefined,
    PlaceYourBets: undefined,
    Onboarding: undefined,
    SearchCourseScreen: undefined,
    SearchCourse: undefined,
    SummaryStats: { rounndId: first(rounds)._id },
    GameStats: { teamId: first(world.teams)._id },
    Rounds: undefined,
    MyDevices: undefined,
    LumoraPlusSettings: { id: device(miles, 'lumora_p')._id },
    LumoraPlus2Settings: { id: device(ada, 'lumora_p2')._id },
    LumoraGoSettings: { id: device(ada, 'lumora_go')._id },
    DravikSettings: { id: device(miles, 'dravik')._id },
    KestrinSettings: { id: device(miles, 'kestrin_plus')._id },
    AppleWatchSettings: { id: device(ada, 'watch')._id },
    LumoraPFirmwareUpdate: { data: entry(miles, 'lumora_p') },
    LumoraGoFirmwareUpdate: { data: entry(ada, 'lumora_go') },
    DravikFirmwareUpdate: { data: entry(miles, 'dravik'), updateAvailable },
    KestrinFirmwareUpdate: { data: entry(miles, 'kestrin_plus'), updateAvailable },
    DravikCourseUpdate: { data: entry(miles, 'dravik'), deviceInfo },
    KestrinCourseUpdate: { data: entry(miles, 'kestrin_plus'), deviceInfo },
    RegistrationProcess: undefined,
    ProfileSummery: undefined,
    EditExperience: { section: 'My_goal' },
    HandicapScreen: undefined,
    Friends: { activeTab: 'my_friends' },
    ListMessage: undefined,
    ChatScreen: { _data: first(world.rooms)._id },
    Leaderboard: { tab: 'inPlay' },
    LeaderboardSteps: { editMode: true, editPayload: planned },
    FinishNewLeaderboard: undefined,
    LeaderBoardDeatils: { id: planned._id },
    MyLeaderboard: { tournamentData: planned },
    HeronfieldInvitational: { id: running._id },
    RecentlyPlayedScreen: { tournamentData: { data: leaderboard('Copper Oak Classic') } },
    EditScores: { data: first(running.members), currentRound: 0 },
    PlayWithTamselScreen: undefined,
    CampaignTracker: undefined,
    MyRewards: undefined,
    InviteFriendsForCampaign: undefined,
    Settings: undefined,
    ClubDistance: undefined,
    FAQ: undefined,
    FaqResult: { data: first(faq) },
  };
}

const session = { signedIn: true, firstTime: false, firstTimeBiometric: false, profile: undefined, os: 'ios' } as const;
const routesOf = (changes: Partial<Session>) => stackOf({ ...session, ...changes }).routes.map(({ name }) => name);
/** Miles has none of these devices. */
const adas: RouteName[] = ['LumoraPlus2Settings', 'LumoraGoSettings', 'AppleWatchSettings', 'LumoraGoFirmwareUpdate'];
const miless = routesOf({}).filter((name) => !adas.includes(name));
const third = Math.ceil(miless.length / 3);

type Visit = [phone: string, theme: string, routes: RouteName[]];

/** Every route of the three stacks, by who opens it, on both phones and in every theme. */
const visits: Record<string, Visit[]> = {
  nobody: [['iphone', 'dark', routesOf({ signedIn: false })]],
  Gil: [['android', 'light', routesOf({ profile: { is_guest: true } })]],
  Ada: [['iphone', 'light', adas]],
  Miles: [
    ['android', 'dark', miless.slice(0, third)],
    ['iphone', 'classic', miless.slice(third, 2 * third)],
    ['android', 'light', miless.slice(2 * third)],
  ],
};

/** Controls of which a screen reader says no more than what kind they are. */
const nameless = /- (button|link|textbox|checkbox|radio|tab|switch|slider|combobox)\b(?! ").*/g;

const inFront = (page: Page) => page.evaluate<string>('staticNav.getCurrentRoute().name');

/** What the page holds once nothing loads and nothing changes any more. */
async function settled(page: Page): Promise<string> {
  for (let before = ''; ; ) {
    const now = await page.locator('body').ariaSnapshot();
    if (now && now === before && !now.includes('progressbar "Loading"')) return now;
    before = now;
    await page.waitForTimeout(200);
  }
}

async function visit(page: Page, name: RouteName, params: unknown): Promise<void> {
  const from = await inFront(page);
  await page.evaluate(`staticNav.navigate('${name}', ${JSON.stringify(params)})`);
  const controls = await settled(page);
  expect([name, await inFront(page), controls.match(nameless)]).toEqual([name, name, null]);
  if (name === from) return;
  // Some pages are left by their own buttons only.
  const back = button(page, 'BACK').last();
  if (await back.isVisible()) await back.click();
  else await page.evaluate('staticNav.goBack()');
  await page.waitForFunction(`staticNav.getCurrentRoute().name === '${from}'`);
}

test.each(Object.entries(visits))(
  'every page that %s can open names its controls and is left again',
  async (name, turns) => {
    const golfer = name === 'nobody' ? sandbox.world.regular : golferCalled(name);
    const params = parameters(golfer);
    for (const [phone, theme, routes] of turns) {
      Object.assign(golfer.profile, { theme, want_newsletter: true });
      const situation = { phone: `no-devices,${phone}` };
      const page = await (name === 'nobody' ? openApp(situation) : openAs(golfer, situation));
      await page.waitForFunction('globalThis.staticNav?.getCurrentRoute()');
      await settled(page);
      for (const route of routes) await visit(page, route, params[route]);
      await page.context().close();
    }
  },
);
