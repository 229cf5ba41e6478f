import type { Pages } from '@/core/navigation';
import type { PushMessage } from '@/native/push/types';

type HomeRoutes = {
  /** `code` is the value of the link that led here: its code, a dash and the time of the link. */
  Summary: { code?: string } | undefined;
  /** `data` is the push message that led here. */
  Notifications: { data?: PushMessage } | undefined;
};

declare global {
  namespace ReactNavigation {
    interface RootParamList extends HomeRoutes {}
  }
}

export const homeRoutes: Pages<HomeRoutes> = {
  Summary: () => import('@/screens/home/Summary'),
  Notifications: () => import('@/screens/home/notifications/Notifications'),
};
