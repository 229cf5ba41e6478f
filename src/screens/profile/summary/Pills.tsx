/*
 * Lays out three equal buttons in a row that lead to friends and messages. A pill knows nothing of
 * navigation: it gets its name, picture and action from the row, and takes its colors from the
 * theme.
 */
import { Image, type ImageSourcePropType, Pressable, StyleSheet, View } from 'react-native';
import { useNavigation } from '@/core/navigation';
import { useTranslate } from '@/i18n/Localization';
import { wordCapitals } from '@/i18n/wordCapitals';
import { Fonts, Icons, normalize, Text, useTheme } from '@/ui';

/** The ways to other golfers, beside each other. */
export function Pills() {
  const translate = useTranslate();
  const navigation = useNavigation();
  // Finding and inviting share this action, as both are done on the Friends page.
  const openFriends = () => navigation.navigate('Friends');
  return (
    <View style={[styles.row, { gap: normalize(8), marginTop: normalize(8) }]}>
      <Pill name={translate('find friends')} picture={Icons.find_frnds} onPress={openFriends} />
      <Pill name={wordCapitals(translate('invite friends'))} picture={Icons.invite_frnds} onPress={openFriends} />
      <Pill
        name={translate('messages')}
        picture={Icons.messages_new_icon}
        onPress={() => navigation.navigate('ListMessage')}
      />
    </View>
  );
}

type PillProps = { name: string; picture: ImageSourcePropType; onPress: () => void };

function Pill({ name, picture, onPress }: PillProps) {
  // The text color also tints the picture, so an icon's own colors don't show and it stays visible
  // on any theme that keeps its text readable.
  const { text: color, frame: borderColor } = useTheme();
  const side = normalize(16);
  return (
    <Pressable
      role="button"
      aria-label={name}
      onPress={onPress}
      style={({ pressed }) => [
        styles.pill,
        { borderColor, borderRadius: normalize(20), gap: normalize(4), padding: normalize(6) },
        pressed && styles.pressed,
      ]}
    >
      <Image source={picture} resizeMode="contain" tintColor={color} style={{ width: side, height: side }} />
      <Text
        numberOfLines={1}
        adjustsFontSizeToFit
        style={[styles.name, { color, fontSize: normalize(10), lineHeight: normalize(14) }]}
      >
        {name}
      </Text>
    </Pressable>
  );
}

/**
 * `flex: 1` with `minWidth: 0` gives the pills equal widths whatever their names; a long name
 * shrinks to fit its one line instead of widening its pill. The minimum height of 44 isn't passed
 * through `normalize`, so it stays the same on small screens.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignSelf: 'stretch' },
  pill: { flex: 1, minWidth: 0, minHeight: 44, alignItems: 'center', justifyContent: 'center', borderWidth: 1 },
  name: { fontFamily: Fonts.RobotoMedium, maxWidth: '100%' },
  pressed: { opacity: 0.6 },
});
