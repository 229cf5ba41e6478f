import { type ComponentType, lazy } from 'react';
import type { UserProfile } from '@/store/profile/slice';

type Screen = { component: ComponentType; load: () => Promise<unknown> };

/** A route has a name, which the app server knows too, and a screen that loads when it first opens. */
export type Route = Screen & { name: string };

/** The routes that a session can open, in order. */
export type Stack = { name: 'preLogin' | 'guest' | 'member'; routes: Route[] };

function screen(load: () => Promise<ComponentType>): Screen {
  return { component: lazy(async () => ({ default: await load() })), load };
}

/** For the routes whose screens aren't there. */
const standIn = screen(() => import('@/app/RouteStandIn').then((file) => file.RouteStandIn));

const preLoginScreens: Record<string, Screen> = {
  WelcomeScreen: screen(() => import('@/screens/account/WelcomeScreen').then((file) => file.WelcomeScreen)),
  Login: screen(() => import('@/screens/account/Login').then((file) => file.Login)),
  VerifyPhoneNumber: screen(() => import('@/screens/account/VerifyPhoneNumber').then((file) => file.VerifyPhoneNumber)),
  EmailRegister: screen(() => import('@/screens/account/EmailRegister').then((file) => file.EmailRegister)),
  Signup: screen(() => import('@/screens/account/Signup').then((file) => file.Signup)),
  ContactInformation: screen(() => import('@/screens/account/ReportProblem').then((file) => file.ReportProblem)),
  ContactSupport: screen(() => import('@/screens/account/ContactSupport').then((file) => file.ContactSupport)),
  ProblemForm: screen(() => import('@/screens/settings/ProblemForm').then((file) => file.ProblemForm)),
  ProblemType: screen(() => import('@/screens/settings/ProblemType').then((file) => file.ProblemType)),
  GuestLogin: screen(() => import('@/screens/account/GuestLogin').then((file) => file.GuestLogin)),
};
const Summary = screen(() => import('@/screens/home/Summary').then((file) => file.Summary));
const guestScreens: Record<string, Screen> = { Summary };
const memberScreens: Record<string, Screen> = {
  Summary,
  BiometricSetup: screen(() => import('@/screens/account/BiometricSetup').then((file) => file.BiometricSetup)),
  ConnectDevice: screen(() => import('@/screens/pairing/ConnectDevice').then((file) => file.ConnectDevice)),
  Register: screen(() => import('@/screens/account/Register').then((file) => file.Register)),
  Account: screen(() => import('@/screens/account/Account').then((file) => file.Account)),
  PhoneNumberChangeVerify: screen(() =>
    import('@/screens/account/PhoneNumberChangeVerify').then((file) => file.PhoneNumberChangeVerify),
  ),
};

/** Shows the shared parts, while developing only. */
export const gallery: Route | null = __DEV__
  ? { name: 'Gallery', ...screen(() => import('@/ui/Gallery').then((file) => file.Gallery)) }
  : null;

function routes(screens: Record<string, Screen>, names: string[]): Route[] {
  return names.map((name) => ({ name, ...(screens[name] ?? standIn) }));
}

const preLoginStack: Stack = {
  name: 'preLogin',
  routes: routes(preLoginScreens, [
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
  ]),
};

const guestStack: Stack = {
  name: 'guest',
  routes: routes(guestScreens, ['Summary', 'SummaryStats', 'GameStats', 'Rounds']),
};

const otherMemberRoutes = routes(memberScreens, [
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
]);

/** The member stack that begins with these four. */
function memberStack(...leading: string[]): Stack {
  return { name: 'member', routes: [...routes(memberScreens, leading), ...otherMemberRoutes] };
}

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
  profile: UserProfile | undefined;
  os: 'android' | 'ios';
};

/** The stack of a session; it opens on its first route. */
export function stackOf({ signedIn, firstTime, firstTimeBiometric, profile, os }: Session): Stack {
  if (!signedIn) return preLoginStack;
  if (profile?.is_guest === true) return guestStack;
  if (firstTime)
    return profile?.show_connect_btn === true ? memberStacks.connectingFirst : memberStacks.registeringFirst;
  const credential = os === 'android' ? profile?.androidFaceId : profile?.faceId;
  return firstTimeBiometric && credential === '' ? memberStacks.offeringBiometrics : memberStacks.atHome;
}
