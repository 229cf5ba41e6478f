import { Image, StyleSheet, View } from 'react-native';
import { useTranslate } from '@/i18n/Localization';
import {
  CardTitle,
  Fonts,
  Header,
  Icons,
  MainButton,
  normalize,
  Page,
  PageText,
  PageTitle,
  TextLink,
  useTheme,
} from '@/ui';

/** The offer's end as the texts name it; nothing counts the days. */
const DAYS_LEFT = 15;

type ProtectionOfferProps = {
  /** A step in the set-up of a device: black in every theme, and worded a little differently. */
  isInSetUp?: boolean;
  busy?: boolean;
  /** Of the button that goes into it. */
  name: string;
  onPress: () => void;
  onDecline: () => void;
};

/** A page that offers a protection plan for a device. */
export function ProtectionOffer({ isInSetUp = false, busy, name, onPress, onDecline }: ProtectionOfferProps) {
  const translate = useTranslate();
  const promises = [
    translate('hassle free replacements at no'),
    translate('accidental damage such as breaks'),
    translate('power surges and electrical failures'),
  ].map((promise) => `● ${promise}`);
  const signUp = `${DAYS_LEFT} ${translate('xx days left to sign up')}`;
  return (
    <Page
      isDark={isInSetUp && 'always'}
      busy={busy}
      header={<Header rightPart={<PlanLogo />} />}
      foot={
        <>
          <MainButton name={name} onPress={onPress} />
          <TextLink name={translate('no thanks')} onPress={onDecline} />
        </>
      }
    >
      <PageTitle first={translate('accidents')} second={translate('happen') + (isInSetUp ? '.' : '')} />
      <Accident />
      {isInSetUp ? (
        <PageTitle size={20} first={translate('protect')} second={translate('your product')} />
      ) : (
        <PageTitle size={20} second={translate('protect your product')} />
      )}
      <PageText style={styles.bold}>{signUp}</PageText>
      <PageText>{translate('life happens')}</PageText>
      <Promises title={isInSetUp ? translate('extend') : translate('extend').toUpperCase()} promises={promises} />
    </Page>
  );
}

/** Framed: a card in the theme's colour would glare on the black page. */
function Promises({ title, promises }: { title: string; promises: string[] }) {
  const { frame: borderColor } = useTheme();
  return (
    <View style={[styles.box, { borderColor, borderRadius: normalize(20), padding: normalize(12), gap: normalize(8) }]}>
      <CardTitle title={title} />
      {promises.map((promise) => (
        <PageText key={promise} style={styles.promise}>
          {promise}
        </PageText>
      ))}
    </View>
  );
}

/** Of the company behind the plan, beside the maker's. */
function PlanLogo() {
  const { text, line } = useTheme();
  const side = normalize(24);
  return (
    <View style={[styles.plan, { gap: normalize(12), borderColor: line, paddingLeft: normalize(12) }]}>
      <Image source={Icons.cross2} resizeMode="contain" tintColor={text} style={{ width: side, height: side }} />
    </View>
  );
}

function Accident() {
  const { isLight } = useTheme();
  return (
    <Image
      source={isLight ? Icons.logo_black_accident : Icons.accident}
      resizeMode="contain"
      style={{ width: normalize(200), height: normalize(140) }}
    />
  );
}

const styles = StyleSheet.create({
  bold: { fontFamily: Fonts.RobotoBold },
  box: { width: '100%', borderWidth: 1 },
  promise: { width: '100%', textAlign: 'left' },
  plan: { borderLeftWidth: 1 },
});
