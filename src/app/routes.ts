import { type ComponentType, lazy } from 'react';
import type { UserProfile } from '@/core/UserProfile';

/**
 * Both members use the same loader: rendering `component` calls it through `lazy`, while `load`
 * can be called without rendering anything.
 */
type Screen = { component: ComponentType; load: () => Promise<unknown> };

/** A route has a name, which the app server knows too, and a screen that loads when it first opens. */
export type Route = Screen & { name: string };

/** The routes that a session can open, in order. */
export type Stack = { name: 'preLogin' | 'guest' | 'member'; routes: Route[] };

function screen(load: () => Promise<ComponentType>): Screen {
  // `lazy` expects a module with a `default` export, so the loaded component is wrapped as one. It
  // has to be called outside rendering, as here: a new lazy component on each render would lose
  // the screen's state.
  return { component: lazy(async () => ({ default: await load() })), load };
}

/** The screens by route; each file has a component that is called like its route. */
function screensIn<Name extends string>(
  files: {
    /**
     * Ties each key to an export of the same name: under `Login`, the loader must resolve to
     * something that has a `Login` component, or it doesn't compile.
     */
    [Route in Name]: () => Promise<{ [Component in Route]: ComponentType }>;
  },
): Record<string, Screen> {
  const names = Object.keys(files) as Name[];
  // `files[name]()` runs inside the async function, so the import starts when the screen is first
  // needed and not while this map is built.
  return Object.fromEntries(names.map((name) => [name, screen(async () => (await files[name]())[name])]));
}

const screens = screensIn({
  Account: () => import('@/screens/account/Account'),
  BiometricSetup: () => import('@/screens/account/BiometricSetup'),
  ConnectDevice: () => import('@/screens/pairing/ConnectDevice'),
  // This route shows the `ReportProblem` component, which is handed over under the route's name
  // because `screensIn` looks it up by that name.
  ContactInformation: async () => {
    const { ReportProblem } = await import('@/screens/account/ReportProblem');
    return { ContactInformation: ReportProblem };
  },
  ContactSupport: () => import('@/screens/account/ContactSupport'),
  EmailRegister: () => import('@/screens/account/EmailRegister'),
  GuestLogin: () => import('@/screens/account/GuestLogin'),
  Login: () => import('@/screens/account/Login'),
  PhoneNumberChangeVerify: () => import('@/screens/account/PhoneNumberChangeVerify'),
  ProblemForm: () => import('@/screens/settings/ProblemForm'),
  ProblemType: () => import('@/screens/settings/ProblemType'),
  Register: () => import('@/screens/account/Register'),
  Signup: () => import('@/screens/account/Signup'),
  Summary: () => import('@/screens/home/Summary'),
  VerifyPhoneNumber: () => import('@/screens/account/VerifyPhoneNumber'),
  WelcomeScreen: () => import('@/screens/account/WelcomeScreen'),
});

/** For the routes whose screens aren't there. */
const standIn = screen(() => import('@/app/RouteStandIn').then((file) => file.RouteStandIn));

/** Shows the shared parts, while developing only. */
export const gallery: Route | null = __DEV__
  ? { name: 'Gallery', ...screen(() => import('@/ui/Gallery').then((file) => file.Gallery)) }
  : null;

function routes(...names: string[]): Route[] {
  return names.map((name) => ({ name, ...(screens[name] ?? standIn) }));
}

const preLoginStack: Stack = {
  name: 'preLogin',
  routes: routes(
    'WelcomeScreen',
    'Login',
    'VerifyPhoneNumber',
    'EmailRegister',
    'Signup',
    'ContactInformation',
    'ContactSupport',
    'ProblemForm',
    'ProblemType',
    'GuestLogin',
  ),
};

/**
 * `Summary` comes first because a stack opens on its first route.
 */
const guestStack: Stack = {
  name: 'guest',
  routes: routes('Summary', 'SummaryStats', 'GameStats', 'Rounds'),
};

/**
 * The part that member stacks have in common, after their leading four. A name that leads must not
 * be repeated here, or the stack would hold it twice.
 */
const otherMemberRoutes = routes(
  'RegistrationProcess',
  'PhoneNumberChangeVerify',
  'DeviceProcess',
  'ProtectYourProduct',
  'MyDevices',
  'LumoraPlusSettings',
  'LumoraPlus2Settings',
  'PairDeviceInstruction',
  'DravikSettings',
  'HeronfieldInvitational',
  'RecentlyPlayedScreen',
  'DravikCourseUpdate',
  'DravikFirmwareUpdate',
  'LumoraPFirmwareUpdate',
  'LumoraGoFirmwareUpdate',
  'Warranty',
  'StartWarranty',
  'WorrantyForm',
  'WarrantyList',
  'WarrantyDetails',
  'KestrinCourseUpdate',
  'KestrinFirmwareUpdate',
  'QRDeviceScreen',
  'LumoraGoSettings',
  'AppleWatchSettings',
  'Account',
  'ProfileSummery',
  'EditExperience',
  'HandicapScreen',
  'Settings',
  'SummaryStats',
  'GameStats',
  'Rounds',
  'GameSteps',
  'LeaderboardSteps',
  'FinishNewLeaderboard',
  'PlaceYourBets',
  'ClubDistance',
  'FAQ',
  'FaqResult',
  'ProblemForm',
  'ProblemType',
  'Onboarding',
  'SearchCourseScreen',
  'SearchCourse',
  'Friends',
  'ChatScreen',
  'KestrinSettings',
  'Leaderboard',
  'LeaderBoardDeatils',
  'MyLeaderboard',
  'EditScores',
  'CampaignTracker',
  'MyRewards',
  'InviteFriendsForCampaign',
  'PlayWithTamselScreen',
  'Notifications',
  'ListMessage',
);

/** The member stack that begins with these four. */
function memberStack(...leading: string[]): Stack {
  // The leading names come first because their order decides where the session opens; spreading
  // makes a new array, so the shared list stays unchanged.
  return { name: 'member', routes: [...routes(...leading), ...otherMemberRoutes] };
}

/**
 * The same four routes in four orders. As they are built once, `stackOf` returns the identical
 * object for the same case, so callers can compare stacks by reference.
 */
const memberStacks = {
  connectingFirst: memberStack('BiometricSetup', 'ConnectDevice', 'Register', 'Summary'),
  registeringFirst: memberStack('BiometricSetup', 'Register', 'Summary', 'ConnectDevice'),
  offeringBiometrics: memberStack('BiometricSetup', 'Summary', 'Register', 'ConnectDevice'),
  atHome: memberStack('Summary', 'Register', 'ConnectDevice', 'BiometricSetup'),
};

export type Session = {
  signedIn: boolean;
  /** The session began with a sign-up. */
  firstTime: boolean;
  firstTimeBiometric: boolean;
  /**
   * While it is undefined, a signed-in session is treated as a member's, since the guest check
   * asks for exactly `true`.
   */
  profile: UserProfile | undefined;
  os: 'android' | 'ios';
};

/** The stack of a session; it opens on its first route. */
export function stackOf({ signedIn, firstTime, firstTimeBiometric, profile, os }: Session): Stack {
  // The order of the checks matters: a signed-out session gets this stack whatever its profile
  // says, and a guest gets the guest stack even in a first session.
  if (!signedIn) return preLoginStack;
  if (profile?.is_guest === true) return guestStack;
  // A first session is decided here, before biometrics are considered; both of its stacks open on
  // `BiometricSetup` and differ in what follows.
  if (firstTime)
    return profile?.show_connect_btn === true ? memberStacks.connectingFirst : memberStacks.registeringFirst;
  // The profile has a separate field for Android, so the value of one platform doesn't count on
  // the other.
  const credential = os === 'android' ? profile?.androidFaceId : profile?.faceId;
  return firstTimeBiometric && credential === '' ? memberStacks.offeringBiometrics : memberStacks.atHome;
}
