import { useCallback, useLayoutEffect, useRef } from 'react';

/** A function that stays the same one and does what the last redraw has it do. */
export function useLasting<Parameters extends unknown[], Result>(
  act: (...parameters: Parameters) => Result,
): (...parameters: Parameters) => Result {
  const latest = useRef(act);
  useLayoutEffect(() => {
    latest.current = act;
  });
  return useCallback((...parameters) => latest.current(...parameters), []);
}
