import type { AnimationItem } from 'lottie-web';
import { useEffect, useRef } from 'react';
import { View } from 'react-native';
import { type AnimationProps, playingTime, useFinish } from '@/ui/motion/AnimationProps';

/** How long the player may take to load, and an animation may play beyond its time, in milliseconds. */
const LOADING = 5000;
const OVERDUE = 1000;

/** Plays a vector animation as soon as its player is there; the player loads with the first animation. */
export function Animation({ source, loop = false, speed = 1, onFinish, style, cover = false }: AnimationProps) {
  const frame = useRef<View>(null);
  const finish = useFinish(onFinish);

  useEffect(() => {
    let player: AnimationItem | undefined;
    let gone = false;
    // A page in the background draws no frames, so that the player alone would never come to the end.
    let timer = setTimeout(finish, LOADING);

    async function play() {
      const { default: lottie } = await import('lottie-web/build/player/lottie_light');
      if (gone) return;
      player = lottie.loadAnimation({
        container: frame.current as unknown as Element,
        renderer: 'svg',
        loop,
        autoplay: true,
        // The player writes into the data that it is given.
        animationData: structuredClone(source),
        rendererSettings: { preserveAspectRatio: `xMidYMid ${cover ? 'slice' : 'meet'}` },
      });
      player.setSpeed(speed);
      clearTimeout(timer);
      if (loop) return;
      player.addEventListener('complete', finish);
      player.addEventListener('error', finish);
      player.addEventListener('data_failed', finish);
      timer = setTimeout(finish, playingTime(source, speed) + OVERDUE);
    }

    play().catch(finish);
    return () => {
      gone = true;
      clearTimeout(timer);
      player?.destroy();
    };
  }, [source, loop, speed, cover, finish]);

  return <View ref={frame} style={style} aria-hidden />;
}
