import { type ComponentType, lazy } from 'react';
import type { UserProfile } from '@/store/profile/slice';

type Screen = { component: ComponentType; load: () => Promise<unknown> };

/** A route has a name, which the app server knows too, and a screen that loads when it first opens. */
export type Route = Screen & { name: string };

function screen(load: () => Promise<ComponentType>): Screen {
  return { component: lazy(async () => ({ default: await load() })), load };
}

/** For the routes whose screens aren't there. */
const standIn = screen(() => import('@/app/RouteStandIn').then((file) => file.RouteStandIn));

const preLoginScreens: Record<string, Screen> = {
  WelcomeScreen: screen(() => import('@/screens/account/WelcomeScreen').then((file) => file.WelcomeScreen)),
};
const guestScreens: Record<string, Screen> = {};
const memberScreens: Record<string, Screen> = {};

function routes(screens: Record<string, Screen>, names: string[]): Route[] {
  return names.map((name) => ({ name, ...(screens[name] ?? standIn) }));
}

const preLoginRoutes = routes(preLoginScreens, [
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
]);

const guestRoutes = routes(guestScreens, ['Summary', 'SummaryStats', 'GameStats', 'Rounds']);

/** Whichever of these opens first depends on the session. */
const leadingMemberRoutes = routes(memberScreens, ['Summary', 'Register', 'ConnectDevice', 'BiometricSetup']);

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

export type Session = {
  signedIn: boolean;
  /** The session began with a sign-up. */
  firstTime: boolean;
  firstTimeBiometric: boolean;
  profile: UserProfile | undefined;
  os: 'android' | 'ios';
};

export type Stack = { name: 'preLogin' | 'guest' | 'member'; routes: Route[] };

/** The stack of a session; it opens on its first route. */
export function stackOf(session: Session): Stack {
  if (!session.signedIn) return { name: 'preLogin', routes: preLoginRoutes };
  if (session.profile?.is_guest === true) return { name: 'guest', routes: guestRoutes };
  const leading = leadingOrder(session);
  const inOrder = leadingMemberRoutes.toSorted((a, b) => leading.indexOf(a.name) - leading.indexOf(b.name));
  return { name: 'member', routes: [...inOrder, ...otherMemberRoutes] };
}

function leadingOrder({ firstTime, firstTimeBiometric, profile, os }: Session): string[] {
  if (firstTime && profile?.show_connect_btn === true)
    return ['BiometricSetup', 'ConnectDevice', 'Register', 'Summary'];
  if (firstTime) return ['BiometricSetup', 'Register', 'Summary', 'ConnectDevice'];
  const credential = os === 'android' ? profile?.androidFaceId : profile?.faceId;
  if (firstTimeBiometric && credential === '') return ['BiometricSetup', 'Summary', 'Register', 'ConnectDevice'];
  return ['Summary', 'Register', 'ConnectDevice', 'BiometricSetup'];
}
