import { ActivityIndicator, Image, Pressable, StyleSheet } from 'react-native';
import { useTranslate } from '@/i18n/Localization';
import { useWayIntoCampaign } from '@/screens/home/cards/useWayIntoCampaign';
import type { Campaign } from '@/screens/home/useCampaign';
import { Colors, Icons, normalize } from '@/ui';

/** The way into the referral campaign that stays in sight above the cards. */
export function CampaignButton({ campaign }: { campaign: Campaign }) {
  const translate = useTranslate();
  const { busy, enter } = useWayIntoCampaign(campaign);
  const side = normalize(55);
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
  button: { alignItems: 'center', justifyContent: 'center' },
  picture: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
  pressed: { opacity: 0.6 },
});
