import { type ParamListBase, useNavigation, useRoute } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import { useState } from 'react';
import { Image, Pressable, StyleSheet, View } from 'react-native';
import { useTranslate } from '@/i18n/Localization';
import { AccountPage } from '@/screens/account/AccountPage';
import { MainButton, PageText, PageTitle, useTextColor } from '@/screens/account/AccountParts';
import { RegisterPhoto } from '@/screens/account/RegisterPhoto';
import { DialogBox } from '@/ui/DialogBox';
import { Fonts } from '@/ui/Fonts';
import { Icons } from '@/ui/Icons';
import { normalize } from '@/ui/normalize';

/** How long the dialog takes to go away, in milliseconds. */
const DIALOG_GONE = 800;

/** Opens the set-up of the golfer's profile: a photo here, then the questions, or home with the questions left open. */
export function Register() {
  const navigation = useNavigation<NativeStackNavigationProp<ParamListBase>>();
  const { update } = (useRoute().params ?? {}) as { update?: boolean };
  const translate = useTranslate();
  const color = useTextColor();
  const [leaving, setLeaving] = useState(false);

  function goHome() {
    setLeaving(false);
    setTimeout(() => navigation.navigate('Summary'), DIALOG_GONE);
  }

  return (
    <AccountPage>
      <View style={[styles.page, { gap: normalize(12), marginTop: normalize(12) }]}>
        <PageTitle first={translate(update === true ? 'update' : 'create_a')} second={translate('profile')} />
        <PageText>{translate('create the ultimate customized')}</PageText>
        <View style={styles.photo}>
          <RegisterPhoto />
        </View>
        <MainButton
          name={translate('customize your experience')}
          onPress={() => navigation.push('RegistrationProcess')}
        />
        <Pressable
          role="button"
          aria-label={translate('set up profile later')}
          onPress={() => setLeaving(true)}
          style={({ pressed }) => [styles.later, { gap: normalize(8) }, pressed && styles.pressed]}
        >
          <PageText style={styles.laterName}>{translate('set up profile later')}</PageText>
          <Image
            source={Icons.next}
            resizeMode="contain"
            tintColor={color}
            style={{ width: normalize(12), height: normalize(12) }}
          />
        </Pressable>
      </View>
      <DialogBox
        visible={leaving}
        type="h"
        title={translate('are you sure')}
        description={`${translate('you want to exit')}?\n\n${translate('exiting out of the profile')}`}
        button1Text={translate('no')}
        button1Press={() => setLeaving(false)}
        button2Text={translate('yes')}
        button2Press={goHome}
      />
    </AccountPage>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, width: '100%', alignItems: 'center' },
  photo: { flexGrow: 1, justifyContent: 'center' },
  later: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', minHeight: 44, maxWidth: '100%' },
  laterName: { flexShrink: 1, fontFamily: Fonts.RobotoBold },
  pressed: { opacity: 0.6 },
});
