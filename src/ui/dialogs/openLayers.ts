import { createContext } from 'react';
import { createValues, useValue } from '@/core/values';
import { platform } from '@/native/platform';

/** The dialogs and sheets above the screens, the topmost last. */
const open = createValues<{ layers: readonly object[] }>(() => ({ layers: [] }));

/** For each layer that has closed and still moves out: takes it away at once. */
const leaving = new Set<() => void>();
/** An iPhone needs this long to take a layer away, in milliseconds. */
const TAKEN_AWAY = 50;

/** The layer that a part stands in; none on the screens. */
export const LayerAround = createContext<object | undefined>(undefined);

/** The layer above all others; none while only the screens show. */
export function useTopLayer(): object | undefined {
  return useValue(open, 'layers').at(-1);
}

/**
 * Puts a layer above all others, then calls `show`; gives what takes the layer away again. An iPhone shows a layer only
 * from within the topmost one, so that any other waits there until those in its way have closed.
 */
export function openLayer(layer: object, around: object | undefined, show: () => void): () => void {
  const onIphone = platform.os === 'ios';
  let timer: ReturnType<typeof setTimeout> | undefined;

  const tryToOpen = () => {
    if (onIphone && open.get('layers').at(-1) !== around) return;
    stopWaiting();
    open.set('layers', [...open.get('layers'), layer]);
    if (!onIphone || leaving.size === 0) {
      show();
      return;
    }
    for (const leaveNow of [...leaving]) leaveNow();
    timer = setTimeout(show, TAKEN_AWAY);
  };
  const stopWaiting = open.subscribe(tryToOpen);
  tryToOpen();

  return () => {
    clearTimeout(timer);
    stopWaiting();
    open.set(
      'layers',
      open.get('layers').filter((other) => other !== layer),
    );
  };
}

/** Tells that a layer is on its way out, until the function given back is called. */
export function leaveLayer(leaveNow: () => void): () => void {
  leaving.add(leaveNow);
  return () => {
    leaving.delete(leaveNow);
  };
}
