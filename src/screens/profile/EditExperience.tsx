import { type ReactNode, type RefObject, useEffect, useRef } from 'react';
import { Image, View } from 'react-native';
import { useNavigation, useRoute } from '@/core/navigation';
import { useBiometricSignIn } from '@/device';
import { useTranslate } from '@/i18n/Localization';
import { biometricMethod } from '@/screens/account/biometrics';
import { YourAge } from '@/screens/profile/questions/Age';
import { YourBrand } from '@/screens/profile/questions/ClubBrands';
import { TellUsAbout } from '@/screens/profile/questions/Gender';
import { LeftOrRightHand } from '@/screens/profile/questions/Hand';
import { YourHandicap } from '@/screens/profile/questions/Handicap';
import { YourHomeCourse } from '@/screens/profile/questions/HomeCourse';
import { YourSkill } from '@/screens/profile/questions/SkillLevel';
import { ProfileGoalQuesttion } from '@/screens/profile/questions/YourGoal';
import { YourSetting } from '@/screens/profile/questions/YourSetting';
import { useGolferPhoto } from '@/screens/profile/useGolferPhoto';
import { YourGameMode } from '@/screens/settings/YourGameMode';
import {
  Avatar,
  Badge,
  Card,
  Colors,
  GolferBanner,
  Icons,
  ListRow,
  normalize,
  Page,
  type PageHandle,
  PhotoChoice,
} from '@/ui';

/** Until the page scrolls to the section it was opened for, in milliseconds; by then its lists have come. */
const UNTIL_SCROLL = 1500;
/** What the section then leaves free above itself, in points. */
const ABOVE_SECTION = 20;

/** All answers of the questionnaire and the golfer's photo, to change one by one; each change is saved at once. */
export function EditExperience() {
  const section = useRoute<'EditExperience'>().params?.section;
  const page = useRef<PageHandle>(null);
  const handicap = useRef<View>(null);
  const goals = useRef<View>(null);

  useEffect(() => {
    const part = section && { handicap, My_goal: goals }[section];
    if (!part) return;
    const timer = setTimeout(() => page.current?.scrollTo(part.current, ABOVE_SECTION), UNTIL_SCROLL);
    return () => clearTimeout(timer);
  }, [section]);

  return (
    <Page ref={page} margin="cards" banner={<GolferBanner avatar={<GolferPhoto />} />}>
      <BiometricCard />
      <TellUsAbout />
      <LeftOrRightHand />
      <YourAge />
      <YourSkill />
      <Section place={handicap}>
        <YourHandicap />
      </Section>
      <Section place={goals}>
        <ProfileGoalQuesttion />
      </Section>
      <YourBrand />
      <YourHomeCourse />
      <YourGameMode />
      <YourSetting />
    </Page>
  );
}

function Section({ place, children }: { place: RefObject<View | null>; children: ReactNode }) {
  return (
    <View ref={place} collapsable={false} style={{ width: '100%' }}>
      {children}
    </View>
  );
}

/** A tap on it asks for another one, which is saved at once. */
function GolferPhoto() {
  const translate = useTranslate();
  const { picture, isSending, replaceBy } = useGolferPhoto();
  return (
    <PhotoChoice name={translate('add profile picture')} onPhoto={replaceBy}>
      <View style={{ opacity: isSending ? 0.5 : 1 }}>
        <Avatar picture={picture} size={80} badge={<Badge picture={Icons.camera} size={26} />} />
      </View>
    </PhotoChoice>
  );
}

/** Leads to where sign-in by face or fingerprint is turned on or off. */
function BiometricCard() {
  const translate = useTranslate();
  const navigation = useNavigation();
  const { picture } = biometricMethod();
  const isSetUp = useBiometricSignIn() === true;
  const tick = normalize(18);
  return (
    <Card>
      <ListRow
        title={translate(isSetUp ? 'remove biometric' : 'setup your biometric')}
        icon={picture}
        isCapital
        onPress={() => navigation.navigate('BiometricSetup', { isBack: true })}
        action={
          isSetUp && (
            <Image
              source={Icons.tickCircle}
              resizeMode="contain"
              tintColor={Colors.green}
              style={{ width: tick, height: tick }}
            />
          )
        }
      />
    </Card>
  );
}
