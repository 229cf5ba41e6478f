import type { Course } from '@/core/defaultCourse';
import type { Navigation, RouteName } from '@/core/navigation';
import { createValues, restart, useValue } from '@/core/values';
import type { PushMessage } from '@/native/push/types';

export type ThemeName = 'dark' | 'light' | 'classic';

/** A theme's name as stored or sent by the server; whatever names none of the three is dark. */
export function themeName(name: unknown): ThemeName {
  return name === 'light' || name === 'classic' ? name : 'dark';
}

/** The number by which the phone's own views know a theme. */
export function themeCode(name: unknown): 0 | 1 | 2 {
  if (name === 'light') return 1;
  return name === 'classic' ? 2 : 0;
}

export type ServerErrorTexts = { message: string; title1: string; title2: string };

/** What code outside the screens needs of the navigator. */
type NavigatorHandle = Pick<Navigation, 'navigate' | 'goBack'> & {
  getRootState(): { routeNames: string[] } | undefined;
  getCurrentRoute(): { key: string; name: string; params?: object } | undefined;
  /** Calls back whenever another page has come in front; gives what ends that. */
  addListener(event: 'state', listener: () => void): () => void;
};

/** A message that shows for a moment; `long` gives it more time. */
export type Toast = { id: number; message: string; long: boolean };

/** The app-wide values: they live for one run of the app, beside the store. */
type RunValues = {
  /** In which colours are read; it follows `changeTheme`. Null until the stored one is known: dark shows until then. */
  theme: ThemeName | null;
  /** Set by a 503 answer: the server-error page then stands in place of the whole app. */
  serverError: ServerErrorTexts | null;
  staticNav: NavigatorHandle | null;
  /** A push message whose screen opens once the member home has shown. */
  remoteMessage: PushMessage | null;
  /** Whether the member home has shown in this run. */
  summeryLoaded: boolean;
  /** The last tournament or invitation link: its code, a dash and the time of the link. */
  tournament_inv: string | null;
  /** The last link value that a home page has acted on. */
  lastLinkCode: string | null;
  /** When the golfer last came back to the app, or started it; in milliseconds. */
  cameBackAt: number;
  /** The course that the golfer looked at last: it stands in where no other is known. */
  selectedCourse: Course | null;
  /** Shows while the phone's position is looked for. */
  defaultCourse: Course | null;
  /** The messages that `ToastLayer` shows just now. */
  toasts: readonly Toast[];
  /** The address of the course data service that the profile gave, "" for the built-in one. */
  ADMIN_URL_GOLF: string;
  /** Whether the golf view is open. */
  isInGolf: boolean;
  /** A new round has just opened in the golf view: the member home skips one refresh on coming to the front. */
  notFocus: boolean;
  /** The round whose statistics are open, for the home to load anew once it was corrected in the golf view … */
  rounndId: string | null;
  /** … and the group whose scorecard is open. */
  teamId: string | null;
  /** That round was opened from the profile's summary, which is out of date once the round changes or goes. */
  refreshSummery: boolean;
  /** The warranty list is open: it loads anew when the golfer comes back to the app. */
  isInWarranty: boolean;
  /** The question about a round that began on a watch may show; it makes way while the golfer picks its players. */
  modalHideShow: boolean;
  /** The app has just asked a golfer for access to the handicap: the sheet for it stays open, and sets this back. */
  closeUSGA: boolean;
};

function initialValues(): RunValues {
  return {
    theme: null,
    serverError: null,
    staticNav: null,
    remoteMessage: null,
    summeryLoaded: false,
    tournament_inv: null,
    lastLinkCode: null,
    cameBackAt: Date.now(),
    selectedCourse: null,
    defaultCourse: null,
    toasts: [],
    ADMIN_URL_GOLF: '',
    isInGolf: false,
    notFocus: false,
    rounndId: null,
    teamId: null,
    refreshSummery: false,
    isInWarranty: false,
    modalHideShow: true,
    closeUSGA: false,
  };
}

export const run = { ...createValues(initialValues), restart };

/** Reads a value of the run and redraws when it changes. */
export function useRunValue<Name extends keyof RunValues>(name: Name): RunValues[Name] {
  return useValue(run, name);
}

/** Whether a text from outside, such as the server or the page's address, names a route of the running navigator. */
export function isRoute(
  text: string | null | undefined,
  state = run.get('staticNav')?.getRootState(),
): text is RouteName {
  return state?.routeNames.some((name) => name === text) ?? false;
}
