import LottieView from 'lottie-react-native';
import { useEffect } from 'react';
import { type AnimationProps, playingTime, useFinish } from '@/ui/motion/AnimationProps';

/** How long after its time, in milliseconds, an animation that reports no end counts as finished. */
const OVERDUE = 500;

/** Plays a vector animation as soon as it shows. */
export function Animation({ source, loop = false, speed = 1, onFinish, style, cover = false }: AnimationProps) {
  const finish = useFinish(onFinish);

  useEffect(() => {
    if (loop) return;
    const timer = setTimeout(finish, playingTime(source, speed) + OVERDUE);
    return () => clearTimeout(timer);
  }, [source, loop, speed, finish]);

  return (
    <LottieView
      source={source}
      autoPlay
      loop={loop}
      speed={speed}
      resizeMode={cover ? 'cover' : 'contain'}
      style={style}
      onAnimationFinish={finish}
      onAnimationFailure={finish}
    />
  );
}
