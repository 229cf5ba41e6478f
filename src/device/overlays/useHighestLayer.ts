import { useEffect, useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import { openLayer, useTopLayer } from '@/ui';

/** Among the layers of the app, that of an overlay. */
class OverlayLayer {
  private static last = 0;
  readonly key = ++OverlayLayer.last;
  constructor(readonly height: number) {}
}

/**
 * The layer of an overlay, which lies above every dialog and every overlay that is lower; null until it is open. Windows
 * lie in the order in which they opened: when a dialog opens above it, the overlay needs a new one, with the new key.
 */
export function useHighestLayer(height: number): OverlayLayer | null {
  const top = useTopLayer();
  const [shown, setShown] = useState<OverlayLayer | null>(null);
  const latest = useRef<{ layer: OverlayLayer; close: () => void }>(undefined);

  useEffect(() => {
    // Its own, or one that belongs above it.
    if (top instanceof OverlayLayer && top.height >= height) return;
    latest.current?.close();
    const layer = new OverlayLayer(height);
    const show = () => {
      Keyboard.dismiss();
      setShown(layer);
    };
    latest.current = { layer, close: openLayer(layer, top, show) };
  }, [top, height]);

  useEffect(() => () => latest.current?.close(), []);

  return shown;
}
