import { createContext, type RefObject, useContext } from 'react';
import type { View } from 'react-native';

type PageState = {
  /** Its request runs: buttons, which keyboards and screen readers still reach, do nothing then. */
  busy: boolean;
  /** The field that has the keyboard. */
  activeField: RefObject<View | null>;
  /** What the system's bar covers of a list that reaches the screen's lower edge, in points. */
  coveredBelow: number;
  /** Told by what was pulled down: its own indicator takes the place of the page's cover. */
  onPull: (isRefreshing: boolean) => void;
};

export const PageContext = createContext<PageState>({
  busy: false,
  activeField: { current: null },
  coveredBelow: 0,
  onPull: () => undefined,
});

/** What the parts of a page know of it, and tell it. */
export const usePage = () => useContext(PageContext);
