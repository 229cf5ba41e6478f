import { useEffect, useRef } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { useLasting } from '@/core/useLasting';

/** A Lottie file: its frames a second, first and last frame, size and drawing. */
export type AnimationSource = {
  v: string;
  fr: number;
  ip: number;
  op: number;
  w: number;
  h: number;
  assets: object[];
  layers: object[];
};

export type AnimationProps = {
  source: AnimationSource;
  /** Begins anew at every end; `onFinish` is then never called. */
  loop?: boolean;
  /** 1 is the speed it was drawn for. */
  speed?: number;
  /** Called once: when it has played to its end, or when it turns out that it can't. */
  onFinish?: () => void;
  style?: StyleProp<ViewStyle>;
  /** Fills the whole box and cuts off what hangs over, instead of fitting in. */
  cover?: boolean;
};

/** How long an animation takes, in milliseconds. */
export function playingTime({ fr, ip, op }: AnimationSource, speed: number): number {
  return ((op - ip) / fr / speed) * 1000;
}

/** Gives `onFinish` in a form that calls it once at most, and never when the animation has gone from the screen. */
export function useFinish(onFinish: (() => void) | undefined): () => void {
  const open = useRef(false);
  useEffect(() => {
    open.current = true;
    return () => {
      open.current = false;
    };
  }, []);
  return useLasting(() => {
    if (!open.current) return;
    open.current = false;
    onFinish?.();
  });
}
