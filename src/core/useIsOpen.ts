import { type RefObject, useLayoutEffect, useRef } from 'react';

/** Whether a page or part is still there, for what comes late. */
export function useIsOpen(): RefObject<boolean> {
  const isOpen = useRef(true);
  useLayoutEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
    };
  }, []);
  return isOpen;
}
