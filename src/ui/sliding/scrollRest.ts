import { useEffect, useRef, useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent, ScrollView } from 'react-native';
import { useLasting } from '@/core/useLasting';

/** What hasn't moved for so long has come to rest, in milliseconds. */
const AT_REST = 150;

const isInBrowser = typeof document !== 'undefined';

type ScrollRest = {
  horizontal?: boolean;
  /** In milliseconds without movement. */
  restsAfter?: number;
  /** Only what follows a touch counts: a value must not be set by a mere change of the layout. */
  needsTouch?: boolean;
  /** Both are told the offset in points, and nothing of the moves that the app makes itself. */
  onMove: (offset: number) => void;
  onRest: (offset: number) => void;
};

/**
 * Tells where a golfer moves a scroll view and where it comes to rest, from its `onScroll` alone: a browser sends neither
 * `onScrollEndDrag` nor `onMomentumScrollEnd`. `scrolling` belongs on the scroll view.
 */
export function useScrollRest({
  horizontal = false,
  restsAfter = AT_REST,
  needsTouch = false,
  ...callbacks
}: ScrollRest) {
  const view = useRef<ScrollView>(null);
  const onMove = useLasting(callbacks.onMove);
  const onRest = useLasting(callbacks.onRest);

  const [follower] = useState(() => {
    const untouched = needsTouch ? 'app' : 'hand';
    /** Whose move it is: the app's, one by hand, or a step that the golfer asked for. */
    let mover: 'app' | 'hand' | 'step' = untouched;
    let offset = 0;
    let isTouched = false;
    let isHeld = false;
    /** It has moved, and that hasn't been told yet. */
    let isWaiting = false;
    let timer: ReturnType<typeof setTimeout> | undefined;

    function wait() {
      isWaiting = true;
      clearTimeout(timer);
      if (!isHeld) timer = setTimeout(finish, restsAfter);
    }

    /** Tells at once what waits to be told. */
    function finish() {
      clearTimeout(timer);
      if (!isWaiting) return;
      isWaiting = false;
      if (mover === 'app') mover = untouched;
      else onRest(offset);
    }

    function onScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
      if (isTouched) mover = 'hand';
      // A step leads where it was asked to, also when the view goes away on the way there.
      if (mover !== 'step') offset = nativeEvent.contentOffset[horizontal ? 'x' : 'y'];
      if (mover === 'hand') onMove(offset);
      wait();
    }

    /** Moves it for the app, or as a step that the golfer asked for, which is told like a move by hand. */
    function moveTo(to: number, { isStep = false, animated = true } = {}) {
      // A change of the layout must not take back a step that is under way.
      const isOnStep = isWaiting && mover === 'step' && !isStep && !animated;
      if (!isOnStep) {
        offset = to;
        isTouched = false;
        mover = isStep ? 'step' : 'app';
      }
      view.current?.scrollTo({ [horizontal ? 'x' : 'y']: offset, animated });
      if (isStep) onMove(to);
      wait();
    }

    const touch = () => {
      isTouched = true;
    };
    const hold = () => {
      isTouched = true;
      isHeld = true;
      clearTimeout(timer);
    };
    const letGo = () => {
      isHeld = false;
      if (isWaiting) wait();
    };
    // On a phone, a touch ends for the app as soon as the scroll view follows it.
    const hand = isInBrowser
      ? { onTouchStart: hold, onTouchEnd: letGo, onTouchCancel: letGo, onWheel: touch }
      : { onScrollBeginDrag: hold, onScrollEndDrag: letGo };

    return {
      scrolling: { horizontal, scrollEventThrottle: 16, onScroll, ...hand },
      moveTo,
      finish,
      /** Whether the golfer moves it, or has moved it and waits for it to be told. */
      isMoving: () => isHeld || (isWaiting && mover !== 'app'),
      stop: () => clearTimeout(timer),
    };
  });
  useEffect(() => follower.stop, [follower]);

  const { scrolling, ...rest } = follower;
  return { ...rest, scrolling: { ...scrolling, ref: view } };
}
