/*
 * Prepares what a page needs before it opens: a phone and an account whose first questions are
 * answered, and the parameters for each route. The answers are split in two, since some live in
 * the browser's storage and the others in the golfer's profile on the server; openAs applies both.
 * The parameters are built from the sandbox's world, so their ids belong to records that the
 * server can find. Whatever is missing there raises an error at once instead of opening a page
 * with undefined.
 */
import type { Sandbox } from '@sandbox/server';
import { golferCalled } from '@sandbox/server/world';
import type { Golfer } from '@sandbox/server/world/golfers';
import { faq, problems } from '@sandbox/server/world/reference';
import { shownTournament } from '@sandbox/server/world/tournaments';
import type { BrowserContextOptions } from 'playwright-core';
import type { Routes } from '@/core/navigation';
import type { DeviceEntry } from '@/device/deviceState';
import type { Product } from '@/store/devices/records';

/** A phone on which what the app asks in the first days has been answered. */
export function usedPhone(address: string): BrowserContextOptions {
  // One moment serves for both answers that are stored as a time; ONBOARD holds a word instead.
  const now = new Date().toISOString();
  const answered = { ONBOARD: 'DONE', REVIEW_GIVEN: now, SETUP_GOAL_GIVEN: now };
  // Each name gets the prefix "ordinary/", so REVIEW_GIVEN is stored as "ordinary/REVIEW_GIVEN".
  const localStorage = Object.entries(answered).map(([name, value]) => ({ name: `ordinary/${name}`, value }));
  // Browsers keep localStorage apart for each origin, so the address must be the one the app is
  // opened from, or the app won't see these answers.
  return { storageState: { cookies: [], origins: [{ origin: address, localStorage }] } };
}

/** The golfer has answered what the account keeps of it; with `hasSurveys` a round is followed by questions about its course. */
export function answerFirstQuestions({ profile }: Golfer, { hasSurveys = false } = {}): void {
  // The golfer is changed in place, so the answers stay in the sandbox's world for later pages and
  // tests that use the same golfer.
  profile.accepted_policy_code = '1.0';
  const settings = profile.customize_settings as object;
  // Spreading the old settings first keeps the others as they are and lets these two win. Without
  // hasSurveys no questions about a course come up between a test's steps.
  profile.customize_settings = { ...settings, survey_popup: hasSurveys, post_round_email: true };
}

/** The first, which the sandbox's world has. */
function first<Thing>([thing]: readonly Thing[]): Thing {
  // An empty list gives undefined here, and so does a filter that matched nothing; failing now is
  // clearer than an error inside a page.
  if (!thing) throw new Error('The sandbox lacks something that a page opens with');
  return thing;
}

/** What the pages that lead to each route hand it, for this golfer. */
export function parameters({ world, address }: Sandbox, { rounds }: Golfer): Routes {
  // The devices are divided between two golfers: Miles has the lumora_p, the dravik and the
  // kestrin_plus, and Ada the lumora_p2, the lumora_go and the watch. A device looked up on the
  // wrong one throws.
  const [ada, miles] = [golferCalled(world, 'Ada'), world.regular];
  const leaderboard = (name: string) => {
    const tournament = first(world.tournaments.filter(({ tournament_name }) => tournament_name === name));
    // Routes that take a whole tournament get it as the server shows it, not as the world stores
    // it; the address goes along for that.
    return shownTournament(world, tournament, address);
  };
  const running = leaderboard('Alder Hollow Spring Cup');
  const planned = leaderboard('Miles and Friends');
  const device = ({ devices }: Golfer, wanted: string) => first(devices.filter(({ slug }) => slug === wanted));
  const entry = (golfer: Golfer, wanted: string) => {
    const { _id: id, slug, deviceName: name } = device(golfer, wanted);
    // Only these four fields are filled, with the name used as the text too. The cast hides the
    // rest from the type check, so a page that reads another field gets undefined.
    return { id, slug, name, text: name } as DeviceEntry;
  };
  const product: Product = first(world.products.filter(({ slug }) => slug === 'lumora_p'));
  // The address lies on the sandbox's own server, so a page that follows it stays within the
  // sandbox.
  const updateAvailable = { firmwareVersion: '9.9.9', firmwareUrl: `${address}/pictures/new.bin` };
  const deviceInfo = { mtu: 247, courseCount: 3, nandId: '1', productId: 1 };
  const problem = first(problems);
  const phone = { countryCode: '+1', phone: '2175550199' };
  const userData = { first_name: 'Gus', last_name: 'Hale', email: 'gus@golfers.example.com' };
  // All entries are built at once, so one missing record makes the call throw even if its route
  // isn't wanted. SummaryStats uses a round of the golfer passed in, who therefore needs at least
  // one, while the devices are those of Ada and Miles whoever is passed. The return type checks
  // each entry against what its route takes.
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
