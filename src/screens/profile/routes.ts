/*
 * Ties the names of the profile's pages to their parameters and to functions that import their
 * modules when called. The global declaration adds the same names to React Navigation's root list,
 * which lets TypeScript check names and parameters.
 */
import type { Pages } from '@/core/navigation';

type ProfileRoutes = {
  RegistrationProcess: undefined;
  ProfileSummery: undefined;
  /** `section` is the part of the page to scroll to. */
  EditExperience: { section?: 'handicap' | 'My_goal' } | undefined;
  HandicapScreen: undefined;
};

declare global {
  namespace ReactNavigation {
    interface RootParamList extends ProfileRoutes {}
  }
}

export const profileRoutes: Pages<ProfileRoutes> = {
  RegistrationProcess: () => import('@/screens/profile/RegistrationProcess'),
  ProfileSummery: () => import('@/screens/profile/summary/ProfileSummery'),
  EditExperience: () => import('@/screens/profile/EditExperience'),
  HandicapScreen: () => import('@/screens/profile/HandicapScreen'),
};
