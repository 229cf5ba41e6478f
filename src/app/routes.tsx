import { type ComponentType, lazy, memo, useState } from 'react';
import type { Page, RouteName } from '@/core/navigation';
import { sleep } from '@/core/sleep';
import type { UserProfile } from '@/core/UserProfile';
import { accountRoutes } from '@/screens/account/routes';
import { campaignRoutes } from '@/screens/campaign/routes';
import { devicesRoutes } from '@/screens/devices/routes';
import { homeRoutes } from '@/screens/home/routes';
import { leaderboardRoutes } from '@/screens/leaderboard/routes';
import { pairingRoutes } from '@/screens/pairing/routes';
import { profileRoutes } from '@/screens/profile/routes';
import { roundRoutes } from '@/screens/round/routes';
import { settingsRoutes } from '@/screens/settings/routes';
import { statsRoutes } from '@/screens/stats/routes';
import { socialRoutes } from '@/social/routes';

type Screen = {
  load: () => Promise<ComponentType>;
  /** Once it has loaded. */
  page?: ComponentType;
  lazyPage: ComponentType;
};

/** A route has a name, which the app server knows too, and a page that loads when it first opens. */
export type Route<Name = RouteName> = { name: Name; screen: Screen };

/** Between pages that load in the background, in milliseconds: what the golfer does comes first. */
const PAUSE = 100;

/** The routes that a session can open, in order. */
export type Stack = { name: 'preLogin' | 'guest' | 'member'; routes: Route[] };

function screen(loadPage: Screen['load']): Screen {
  const itself: Screen = {
    async load() {
      itself.page ??= await loadPage();
      return itself.page;
    },
    lazyPage: lazy(async () => ({ default: await itself.load() })),
  };
  return itself;
}

/** Draws a route's page. One that is here already shows at once: in place of a lazy one React shows nothing for 0.3 s. */
export const RoutePage = memo(function RoutePage({ screen }: { screen: Screen }) {
  const [Page] = useState(() => screen.page ?? screen.lazyPage);
  return <Page />;
});

/** Loads the pages of a stack one after the other, so that they are here when the golfer gets to them. */
export function loadPages({ routes }: Stack): () => void {
  let stopped = false;
  (async () => {
    for (const { screen } of routes) {
      await sleep(PAUSE);
      if (stopped) return;
      // Without a connection it loads when it opens.
      await screen.load().catch(() => undefined);
    }
  })();
  return () => {
    stopped = true;
  };
}

function screensOf<Name extends string>(pages: { [Route in Name]: Page<Route> }): Record<Name, Screen> {
  const names = Object.keys(pages) as Name[];
  const screens = names.map((name) => [name, screen(async () => (await pages[name]())[name])]);
  return Object.fromEntries(screens);
}

const screens = screensOf<RouteName>({
  ...accountRoutes,
  ...pairingRoutes,
  ...homeRoutes,
  ...roundRoutes,
  ...statsRoutes,
  ...devicesRoutes,
  ...profileRoutes,
  ...socialRoutes,
  ...leaderboardRoutes,
  ...campaignRoutes,
  ...settingsRoutes,
});

/** Shows the shared parts, while developing only. */
export const gallery: Route<'Gallery'> | null = __DEV__
  ? { name: 'Gallery', screen: screen(() => import('@/ui/gallery/Gallery').then((file) => file.Gallery)) }
  : null;

function routes<Name extends RouteName>(...names: Name[]): Route<Name>[] {
  return names.map((name) => ({ name, screen: screens[name] }));
}

const preLoginRoutes = routes(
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
);

const guestRoutes = routes('Summary', 'SummaryStats', 'GameStats', 'Rounds');

/** They lead the member stack, in an order that depends on the session. */
type LeadingRoute = 'BiometricSetup' | 'ConnectDevice' | 'Register' | 'Summary';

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

type RouteInStack =
  LeadingRoute | (typeof preLoginRoutes | typeof guestRoutes | typeof otherMemberRoutes)[number]['name'];

// Every listed route is in a stack: one that is in none doesn't compile here.
({}) satisfies Record<Exclude<RouteName, RouteInStack>, never>;

function memberStack(...leading: LeadingRoute[]): Stack {
  return { name: 'member', routes: [...routes(...leading), ...otherMemberRoutes] };
}

const stacks = {
  preLogin: { name: 'preLogin', routes: preLoginRoutes },
  guest: { name: 'guest', routes: guestRoutes },
  connectingFirst: memberStack('BiometricSetup', 'ConnectDevice', 'Register', 'Summary'),
  registeringFirst: memberStack('BiometricSetup', 'Register', 'Summary', 'ConnectDevice'),
  offeringBiometrics: memberStack('BiometricSetup', 'Summary', 'Register', 'ConnectDevice'),
  atHome: memberStack('Summary', 'Register', 'ConnectDevice', 'BiometricSetup'),
} satisfies Record<string, Stack>;

export type Session = {
  signedIn: boolean;
  /** The session began with a sign-up. */
  firstTime: boolean;
  /** Begins with the set-up of sign-in by face or fingerprint. */
  offersBiometrics: boolean;
  profile: UserProfile | undefined;
};

/** The stack of a session; it opens on its first route. */
export function stackOf({ signedIn, firstTime, offersBiometrics, profile }: Session): Stack {
  if (!signedIn) return stacks.preLogin;
  if (profile?.is_guest === true) return stacks.guest;
  if (firstTime) return profile?.show_connect_btn === true ? stacks.connectingFirst : stacks.registeringFirst;
  return offersBiometrics ? stacks.offeringBiometrics : stacks.atHome;
}
