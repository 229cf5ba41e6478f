import type { Course } from '@/core/defaultCourse';
import type { Pages } from '@/core/navigation';
import type { Friend } from '@/store/friends/records';

type RoundRoutes = {
  /** `persistGroup` puts the friend in `gorupData` into the group that plays. */
  GameSteps: { persistGroup?: boolean; gorupData?: Friend } | undefined;
  PlaceYourBets: undefined;
  Onboarding: undefined;
  SearchCourseScreen: undefined;
  /** `callBack` takes the course that the golfer chose; unless `goBack` is false, the page then goes back by itself. */
  SearchCourse: { callBack?: (course: Course) => void; goBack?: boolean } | undefined;
};

declare global {
  namespace ReactNavigation {
    interface RootParamList extends RoundRoutes {}
  }
}

export const roundRoutes: Pages<RoundRoutes> = {
  GameSteps: () => import('@/screens/round/wizard/GameSteps'),
  PlaceYourBets: () => import('@/screens/round/games/PlaceYourBets'),
  Onboarding: () => import('@/screens/round/games/Onboarding'),
  SearchCourseScreen: () => import('@/screens/round/courses/SearchCourseScreen'),
  SearchCourse: () => import('@/screens/round/courses/SearchCourse'),
};
