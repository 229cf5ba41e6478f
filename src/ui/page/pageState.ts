import { createContext, type RefObject, useContext, useEffect, useState } from 'react';
import { Animated, type View } from 'react-native';

type PageState = {
  /** Its request runs: buttons, which keyboards and screen readers still reach, do nothing then. */
  busy: boolean;
  /** The field that has the keyboard. */
  activeField: RefObject<View | null>;
  /** What the system's bar covers of a list that reaches the screen's lower edge, in points. */
  coveredBelow: number;
  /** Told by what was pulled down: its own indicator takes the place of the page's cover. */
  onPull: (isRefreshing: boolean) => void;
  /** How far a scrolling page has moved up, in points. */
  position: Animated.Value;
};

export const PageContext = createContext<PageState>({
  busy: false,
  activeField: { current: null },
  coveredBelow: 0,
  onPull: () => undefined,
  position: new Animated.Value(0),
});

/** What the parts of a page know of it, and tell it. */
export const usePage = () => useContext(PageContext);

/** Whether the golfer has scrolled on until this part of the page went out of sight. */
export function useHasPassed(part: RefObject<View | null>): boolean {
  const { position } = usePage();
  const [hasPassed, setHasPassed] = useState(false);
  useEffect(() => {
    const listener = position.addListener(() => {
      part.current?.measureInWindow((_left, top, _width, height) => setHasPassed(top + height <= 0));
    });
    return () => position.removeListener(listener);
  }, [position, part]);
  return hasPassed;
}
