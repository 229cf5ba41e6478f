import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNavigation } from '@/core/navigation';
import { useTranslate } from '@/i18n/Localization';
import { normalize, OtherButton, TextLink } from '@/ui';

type OtherWaysInProps = {
  /** Whether the golfer has an account, or none, and needs the other page therefore. */
  question: string;
  name: string;
  route: 'Login' | 'Signup';
  /** Ends the page. */
  children: ReactNode;
};

/** The lower half of sign-in and sign-up: the way to each other and, at the bottom when there is room, that for guests. */
export function OtherWaysIn({ question, name, route, children }: OtherWaysInProps) {
  const navigation = useNavigation();
  const translate = useTranslate();
  return (
    <>
      <TextLink
        question={`${question}?`}
        name={name}
        onPress={() => navigation.navigate(route, undefined, { pop: true })}
      />
      <View style={[styles.foot, { gap: normalize(12) }]}>
        <OtherButton name={translate('login as guest')} onPress={() => navigation.navigate('GuestLogin')} />
        {children}
      </View>
    </>
  );
}

const styles = StyleSheet.create({ foot: { width: '100%', alignItems: 'center', marginTop: 'auto' } });
