import { useLayoutEffect, useRef } from 'react';
import { useDispatch, useSelector, useStore } from 'react-redux';
import type { SliceKey, Store, StoreState } from '@/store';
import { followStatus } from '@/store/statuses';

export const useAppDispatch = useDispatch.withTypes<Store['dispatch']>();
export const useAppSelector = useSelector.withTypes<StoreState>();

/**
 * How a screen acts on what the workers did: `handle` runs once for each new status of the slice while the screen is
 * open, in order, however many actions one moment brings. `kind` is the screen's name.
 */
export function useStatus<Key extends SliceKey>(
  kind: string,
  key: Key,
  handle: (status: string, slice: StoreState[Key]) => void,
): void {
  const store = useStore<StoreState>();
  const latest = useRef(handle);
  // Before any effect of the screen, which may dispatch its first request there.
  useLayoutEffect(() => {
    latest.current = handle;
  });
  useLayoutEffect(
    () => followStatus(store, kind, key, (status, slice) => latest.current(status, slice)),
    [store, kind, key],
  );
}
