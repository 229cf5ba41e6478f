/*
 * Either puts a credential on the golfer's profile or takes it off again, and shows which of the
 * two applies. Enabling runs proveWhoItIs, which hands the credential to save, while removing
 * calls save directly. Both end in the same updateProfile request, and its success handler decides
 * whether this phone keeps the golfer's id and whether the page moves on. The route parameter
 * isBack separates the two uses: without it the page has a skip button and goes on after a
 * success, with it the page stays.
 */
import { useEffect } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { errorText } from '@/api/answers';
import { AppConfig } from '@/core/AppConfig';
import { whenConnected } from '@/core/connectionrequest';
import { LocalStorageService } from '@/core/LocalStorageService';
import { useNavigation, useRoute } from '@/core/navigation';
import { credentialField, keepBiometricGolfer, useBiometricSignIn } from '@/device';
import { useTranslate } from '@/i18n/Localization';
import { systemAlert } from '@/native/systemAlert';
import { biometricMethod, useBiometricProof } from '@/screens/account/biometrics';
import { useProfileLanguage } from '@/screens/home/profileLanguage';
import { useAppSelector } from '@/store/hooks';
import { profileActions } from '@/store/profile/slice';
import { useRequest } from '@/store/requestHooks';
import { ButtonRow, Colors, Fonts, Header, Icons, MainButton, normalize, Page, PageText, useTheme } from '@/ui';

const UNKNOWN = {
  message:
    'Unable to find your biometric!\nPlease add biometric in this device\nOr allow the permission to access your biometric',
  settings: 'Go to settings',
  cancel: 'Cancel',
  ok: 'Ok',
};

/** Turns sign-in by face or fingerprint on or off for this phone: a step of the first sign-in, or opened from home. */
export function BiometricSetup() {
  const navigation = useNavigation();
  // Only a literal true counts, so a page opened without parameters acts as a step of the sign-in.
  const isBack = useRoute<'BiometricSetup'>().params?.isBack === true;
  const translate = useTranslate();
  const proveWhoItIs = useBiometricProof(UNKNOWN);
  // Home does so too, but a session may begin here.
  useProfileLanguage();
  const firstTime = useAppSelector((state) => state.AuthReducer.firstTime);
  const fromEdit = useAppSelector((state) => state.ProfileReducer.fromEdit);
  const profile = useAppSelector((state) => state.ProfileReducer.profileDetails?.data);
  // Whatever else the hook returns counts as not set up: the page then offers enabling and shows
  // no tick.
  const isSetUp = useBiometricSignIn() === true;

  // Runs once on mount, whatever the golfer chooses afterwards, so skipping counts as much as
  // enabling. A failed write is swallowed and doesn't disturb the page.
  useEffect(() => {
    // From now on a start of the app doesn't offer it again.
    LocalStorageService.setItem(AppConfig.BIOMETRIC_VERIFY, 'Yes').catch(() => undefined);
  }, []);

  const update = useRequest(profileActions, 'updateProfile', {
    success({ profileDetails }) {
      // The field's name is computed, and save uses the same function for it, so the answer is
      // read under the key that was sent. An answer without data gives an empty id and no
      // credential, and then nothing is kept.
      const { _id = '', [credentialField()]: credential } = profileDetails?.data ?? {};
      if (credential) keepBiometricGolfer(_id);
      if (!isBack) goOn();
    },
    failure({ error }) {
      // Where errorText finds nothing to say, no alert appears and the golfer simply stays on the
      // page.
      const message = errorText(error);
      if (message) systemAlert.show('Failed', message);
    },
  });

  // Serves the skip button as well as a success. With firstTime true and fromEdit false it goes to
  // ConnectDevice if the profile's show_connect_btn is true, and otherwise, also while there is no
  // profile yet, to Register. With firstTime false, or fromEdit true, it returns to Summary.
  function goOn() {
    // A notification may open this page long after the sign-up.
    if (!firstTime || fromEdit) navigation.popTo('Summary');
    else navigation.replace(profile?.show_connect_btn === true ? 'ConnectDevice' : 'Register');
  }

  function save(credential: string) {
    const form = new FormData();
    form.append(credentialField(), credential);
    return whenConnected(() => update.send(form));
  }

  return (
    <Page isDark busy={update.busy} header={<Header isBack={isBack} />}>
      <View style={[styles.page, { gap: normalize(24) }]}>
        <Method isSetUp={isSetUp} />
        <Explanation language={profile?.language} />
      </View>
      <ButtonRow>
        {!isBack && <MainButton name={translate('skip')} backgroundColor={Colors.grey2} onPress={goOn} />}
        {isSetUp ? (
          <MainButton name={translate('remove biometric')} onPress={() => save('')} />
        ) : (
          <MainButton name={translate('enable')} onPress={() => proveWhoItIs(save)} />
        )}
      </ButtonRow>
    </Page>
  );
}

function Method({ isSetUp }: { isSetUp: boolean }) {
  const { text: color } = useTheme();
  const size = normalize(110);
  // The offsets derive from this size: if normalize left 34 as it is, they would be -8.5, so a
  // quarter of the tick sticks out beyond the picture's top right corner.
  const tick = normalize(34);
  return (
    <View style={{ width: size, height: size }}>
      <Image
        source={biometricMethod().picture}
        resizeMode="contain"
        tintColor={color}
        style={{ width: size, height: size }}
      />
      {isSetUp && (
        <Image
          source={Icons.tickCircle}
          resizeMode="contain"
          tintColor={Colors.green}
          style={[styles.tick, { width: tick, height: tick, top: -tick / 4, right: -tick / 4 }]}
        />
      )}
    </View>
  );
}

/**
 * The headline is chosen here and not by translate, as the method's name stands inside it. Just
 * 'ko-US' gives the Korean text; any other language, or undefined while there is no profile, gives
 * the English one.
 */
function Explanation({ language }: { language: string | undefined }) {
  const translate = useTranslate();
  const { name } = biometricMethod();
  const headline =
    language === 'ko-US'
      ? `${name} 를 활성화하면 정보에 더 빠르게 액세스할 수 있습니다.`
      : `Enabling ${name} will give you faster access to your information.`;
  return (
    <>
      <PageText
        role="heading"
        style={{ fontFamily: Fonts.RobotoBold, fontSize: normalize(18), lineHeight: normalize(24) }}
      >
        {headline}
      </PageText>
      <PageText>{translate('you can turn this feature on or off at any time under settings.')}</PageText>
    </>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', paddingVertical: 24 },
  tick: { position: 'absolute' },
});
