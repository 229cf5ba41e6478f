import type { Pages, RouteName } from '@/core/navigation';
import type { FaqEntry } from '@/store/master/records';

/** Who reports a problem where nobody is signed in, and where to go on afterwards. */
type Reporter = {
  isGuest: true;
  sender: RouteName;
  userData: { first_name: string; last_name: string; email: string };
};

type SettingsRoutes = {
  Settings: undefined;
  ClubDistance: undefined;
  FAQ: undefined;
  FaqResult: { data: FaqEntry };
  ProblemType: Reporter | undefined;
  /** The category that the golfer chose: its id, its name and its slug. */
  ProblemForm: { id: string; title: string; slug: string } & Partial<Reporter>;
};

declare global {
  namespace ReactNavigation {
    interface RootParamList extends SettingsRoutes {}
  }
}

export const settingsRoutes: Pages<SettingsRoutes> = {
  Settings: () => import('@/screens/settings/Settings'),
  ClubDistance: () => import('@/screens/settings/clubs/ClubDistance'),
  FAQ: () => import('@/screens/settings/help/FAQ'),
  FaqResult: () => import('@/screens/settings/help/FaqResult'),
  ProblemType: () => import('@/screens/settings/help/ProblemType'),
  ProblemForm: () => import('@/screens/settings/help/ProblemForm'),
};
