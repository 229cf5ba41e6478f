import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Header, Page, PanelBar } from '@/ui';

type WizardPageProps = {
  /** Its place among the steps: "1/3". */
  counter: string;
  /** In two lines. */
  title: readonly [first: string, second: string];
  /** The step is the one that shows. */
  isShown: boolean;
  busy?: boolean;
  onBack: () => void;
  onClose: () => void;
  foot: ReactNode;
  children: ReactNode;
};

/** A step in which a leaderboard is set up. It stays alive while the other one shows. */
export function WizardPage({ counter, title, isShown, busy, onBack, onClose, foot, children }: WizardPageProps) {
  const [first, second] = title;
  return (
    <View style={isShown ? styles.shown : styles.hidden}>
      <Page margin="cards" busy={busy} header={<Header isBack={false} rightPart={counter} />} foot={foot}>
        <PanelBar first={first} second={second} onBack={onBack} onClose={onClose} />
        {children}
      </Page>
    </View>
  );
}

const styles = StyleSheet.create({ shown: { flex: 1 }, hidden: { display: 'none' } });
