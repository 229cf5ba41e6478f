import { Image, StyleSheet, View } from 'react-native';
import { useTranslate } from '@/i18n/Localization';
import { Card, CardTitle } from '@/ui/Card';
import { Fonts } from '@/ui/Fonts';
import { Header } from '@/ui/Header';
import { Icons } from '@/ui/Icons';
import { normalize } from '@/ui/normalize';
import { Page } from '@/ui/Page';
import { MainButton, PageText, TextLink } from '@/ui/PageParts';
import { PageTitle } from '@/ui/PageTitle';
import { useTheme } from '@/ui/theme';

/** The offer's end as the texts name it; nothing counts the days. */
const DAYS_LEFT = 15;

type ProtectionOfferProps = {
  /** Black in every theme. */
  isBlack?: boolean;
  busy?: boolean;
  /** Of the button that goes into it. */
  name: string;
  onPress: () => void;
  onDecline: () => void;
};

/** A page that offers a protection plan for a device. */
export function ProtectionOffer({ isBlack = false, busy, name, onPress, onDecline }: ProtectionOfferProps) {
  const translate = useTranslate();
  const promises = [
    translate('hassle free replacements at no'),
    translate('accidental damage such as breaks'),
    translate('power surges and electrical failures'),
  ].map((promise) => `● ${promise}`);
  const signUp = `${DAYS_LEFT} ${translate('xx days left to sign up')}`;
  return (
    <Page
      isDark={isBlack && 'always'}
      busy={busy}
      header={<Header rightPart={<PlanLogo />} />}
      foot={
        <>
          <MainButton name={name} onPress={onPress} />
          <TextLink name={translate('no thanks')} onPress={onDecline} />
        </>
      }
    >
      <PageTitle first={translate('accidents')} second={`${translate('happen')}.`} />
      <Accident />
      <PageTitle size={20} second={translate('protect your product')} />
      <PageText style={styles.bold}>{signUp}</PageText>
      <PageText>{translate('life happens')}</PageText>
      <Card>
        <CardTitle title={translate('extend')} />
        {promises.map((promise) => (
          <PageText key={promise} style={styles.promise}>
            {promise}
          </PageText>
        ))}
      </Card>
    </Page>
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
  promise: { width: '100%', textAlign: 'left' },
  plan: { borderLeftWidth: 1 },
});
