import { useEffect, useState } from 'react';
import { Animated, Keyboard } from 'react-native';
import { platform } from '@/native/platform';
import { nativeDriver } from '@/ui/motion/nativeDriver';

/** On an iPhone, moves a panel up by this many points while the keyboard shows; elsewhere the panel stays. */
export function useKeyboardLift(points: number, duration: number): Animated.AnimatedMultiplication<number> {
  const [lift] = useState(() => new Animated.Value(0));
  useEffect(() => {
    if (platform.os !== 'ios') return;
    const moveTo = (toValue: number) => () =>
      Animated.timing(lift, { toValue, duration, useNativeDriver: nativeDriver }).start();
    const listeners = [
      Keyboard.addListener('keyboardDidShow', moveTo(1)),
      Keyboard.addListener('keyboardDidHide', moveTo(0)),
    ];
    return () => {
      for (const listener of listeners) listener.remove();
    };
  }, [lift, duration]);
  return Animated.multiply(lift, -points);
}
