/*
 * Offers the golfer three ways to answer for stored rounds and hands each to `pendingRounds`,
 * without changing the visible flag itself.
 */
import { StyleSheet, View } from 'react-native';
import { useDeviceValue } from '@/device/deviceState';
import { OverlayButton } from '@/device/overlays/Overlay';
import { SlideUpCard } from '@/device/overlays/SlideUpCard';
import { forgetPendingRounds, readPendingRounds } from '@/device/storedRounds/pendingRounds';
import { useTranslate } from '@/i18n/Localization';

/** Asks what to do with the rounds that a Kestrin+ holds. */
export function PendingRoundsPopup() {
  const translate = useTranslate();
  const visible = useDeviceValue('pendingRoundsVisible');
  const prompt = useDeviceValue('pendingRoundsPrompt');
  // A prompt with an empty title counts as none, so the flag alone doesn't open the card.
  if (!visible || !prompt?.title) return null;
  // The cross and "no" differ: the cross passes `leave`, "no" passes `giveUp`. "Yes" starts the
  // reading.
  return (
    <SlideUpCard
      kind="pendingRounds"
      title={prompt.title}
      description={prompt.description}
      onClose={() => forgetPendingRounds('leave')}
    >
      <View style={styles.row}>
        <OverlayButton name={translate('no')} look="dark" onPress={() => forgetPendingRounds('giveUp')} />
        <OverlayButton name={translate('yes')} look="blue" onPress={readPendingRounds} />
      </View>
    </SlideUpCard>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 12 },
});
