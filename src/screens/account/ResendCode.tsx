import { useCallback, useEffect, useState } from 'react';
import { Pressable } from 'react-native';
import { useTranslate } from '@/i18n/Localization';
import { useAppSelector } from '@/store/hooks';
import { Colors } from '@/ui/Colors';
import { Fonts } from '@/ui/Fonts';
import { normalize } from '@/ui/normalize';
import { Text } from '@/ui/Text';
import { getClassicColor } from '@/ui/Utils';

/** For how many seconds no other code can be asked for. */
const PAUSE = 60;

type ResendPause = {
  /** Whether it is too early for another code. */
  waiting: boolean;
  /** What is left of the pause, as shown. */
  left: string;
  /** A new code is on its way. */
  restart: () => void;
};

/** The pause after each code, which begins with the screen. */
export function useResendPause(): ResendPause {
  const [waiting, setWaiting] = useState(true);
  const [left, setLeft] = useState('');

  useEffect(() => {
    if (!waiting) return;
    let seconds = PAUSE;
    const timer = setInterval(() => {
      if (seconds > 0) setLeft(` ${seconds--}s`);
      else setWaiting(false);
    }, 1000);
    return () => {
      clearInterval(timer);
      setLeft('');
    };
  }, [waiting]);

  const restart = useCallback(() => setWaiting(true), []);
  return { waiting, left, restart };
}

/** Asks for another code, once the pause is over. */
export function ResendCode({ pause: { waiting, left }, onPress }: { pause: ResendPause; onPress: () => void }) {
  const translate = useTranslate();
  const theme = useAppSelector((state) => state.ProfileReducer.theme);
  const label = translate(waiting ? 'resend verification code in' : 'resend verification code');
  return (
    <Pressable role="button" aria-label={label} disabled={waiting} onPress={onPress} hitSlop={normalize(10)}>
      <Text
        style={{
          color: getClassicColor(theme, Colors.white_light, 'W'),
          fontFamily: Fonts.RobotoRegular,
          fontSize: normalize(11),
          opacity: waiting ? 0.5 : 1,
          textTransform: 'uppercase',
          textAlign: 'center',
        }}
      >
        {label}
        {waiting && left}
      </Text>
    </Pressable>
  );
}
