import { createContext, useSyncExternalStore } from 'react';
import { platform } from '@/native/platform';

/** Stands for a dialog or sheet that shows above the screens. */
export type OpenLayer = object;

/** The topmost last. */
let layers: readonly OpenLayer[] = [];
const listeners = new Set<() => void>();

/** The layer that a part stands in; null on the screens. */
export const LayerAround = createContext<OpenLayer | null>(null);

/**
 * Puts a layer above all others, then calls `show`; gives what takes the layer away again. An iPhone shows a layer
 * above another one only from within it, so that any other waits there until those in its way have closed.
 */
export function openLayer(layer: OpenLayer, around: OpenLayer | null, show: () => void): () => void {
  const tryToOpen = () => {
    if (platform.os === 'ios' && topLayer() !== around) return;
    stopWaiting();
    change([...layers, layer]);
    show();
  };
  const stopWaiting = subscribe(tryToOpen);
  tryToOpen();
  return () => {
    stopWaiting();
    change(layers.filter((other) => other !== layer));
  };
}

/** The layer above all others; null while only the screens show. */
export function useTopLayer(): OpenLayer | null {
  return useSyncExternalStore(subscribe, topLayer, topLayer);
}

function topLayer(): OpenLayer | null {
  return layers[layers.length - 1] ?? null;
}

function change(next: readonly OpenLayer[]): void {
  layers = next;
  for (const listener of [...listeners]) listener();
}

function subscribe(listener: () => void): () => void {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}
