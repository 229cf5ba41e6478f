import type { RefObject } from 'react';
import { ActivityIndicator, Image, Pressable, StyleSheet, View } from 'react-native';
import { useTranslate } from '@/i18n/Localization';
import { useWayIntoCampaign } from '@/screens/home/cards/useWayIntoCampaign';
import type { Campaign } from '@/screens/home/useCampaign';
import { Colors, Icons, normalize, useHasPassed } from '@/ui';

/** Of the button, drawn 320 wide. */
const SIDE = 55;

type CampaignCornerProps = {
  campaign: Campaign;
  /** Has the same way in. */
  card: RefObject<View | null>;
};

/**
 * Keeps the way into the referral campaign in the corner of the home once its card is out of sight. Any earlier, it would
 * lie over the buttons of the notifications, which follow the card.
 */
export function CampaignCorner({ campaign, card }: CampaignCornerProps) {
  const isPastCard = useHasPassed(card);
  const distance = normalize(12);
  return (
    isPastCard && (
      <View style={[styles.corner, { bottom: distance, right: distance }]}>
        <CampaignButton campaign={campaign} />
      </View>
    )
  );
}

/** Stands below the last card, so that it can be scrolled clear of the corner. */
export function RoomForCorner() {
  return <View style={{ height: normalize(SIDE) }} />;
}

export function CampaignButton({ campaign }: { campaign: Campaign }) {
  const translate = useTranslate();
  const { busy, enter } = useWayIntoCampaign(campaign);
  const side = normalize(SIDE);
  return (
    <Pressable
      role="button"
      aria-label={translate('Play w. Tamsel')}
      aria-busy={busy}
      disabled={busy}
      onPress={enter}
      style={({ pressed }) => [styles.button, { width: side, height: side }, pressed && styles.pressed]}
    >
      <Image source={Icons.tamselRound} resizeMode="contain" style={styles.picture} />
      {busy && <ActivityIndicator size="small" color={Colors.white} />}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  corner: { position: 'absolute' },
  button: { alignItems: 'center', justifyContent: 'center' },
  picture: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
  pressed: { opacity: 0.6 },
});
