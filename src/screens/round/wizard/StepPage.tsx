import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Course } from '@/core/defaultCourse';
import { useNavigation } from '@/core/navigation';
import { useTranslate } from '@/i18n/Localization';
import type { StepProps } from '@/screens/round/wizard/steps';
import { CourseBanner, Header, HeaderButton, Icons, Page, PanelBar, PanelFoot } from '@/ui';

type StepPageProps = {
  /** What the wizard gave the step. */
  step: StepProps;
  /** What the step asks, in two lines. */
  title: readonly [first: string, second: string];
  /** Without it there is no step before. */
  onBack?: () => void;
  onNext: () => unknown;
  /** Played after the round's course. */
  secondCourse?: Course | null;
  children: ReactNode;
};

/** A step of the wizard: the course above, the way on at the foot. It stays alive while another one shows. */
export function StepPage({ step, title: [first, second], onBack, onNext, secondCourse, children }: StepPageProps) {
  const navigation = useNavigation();
  const translate = useTranslate();
  const menu = <HeaderButton name={translate('MENU')} picture={Icons.menuheader} onPress={step.onDrawerPress} />;
  return (
    <View style={step.visibility ? styles.shown : styles.hidden}>
      <Page
        margin="cards"
        banner={
          <CourseBanner
            course={step.course}
            distance={step.distance}
            second={secondCourse}
            opacity={0.3}
            header={<Header leftPart={menu} />}
          />
        }
        foot={<PanelFoot onNext={onNext} />}
      >
        <PanelBar first={first} second={second} onBack={onBack} onClose={() => navigation.popTo('Summary')} />
        {children}
      </Page>
    </View>
  );
}

const styles = StyleSheet.create({ shown: { flex: 1 }, hidden: { display: 'none' } });
