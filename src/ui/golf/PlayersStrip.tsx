import { Image, Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { useTranslate } from '@/i18n/Localization';
import { Colors } from '@/ui/look/Colors';
import { Icons } from '@/ui/look/Icons';
import { normalize } from '@/ui/look/normalize';
import { useTheme } from '@/ui/look/theme';
import { NamedAvatar, OtherPeople } from '@/ui/pictures/Avatar';
import { isInitialsPicture } from '@/ui/pictures/profilePicture';

type Player = { name?: string | null; profile_image?: unknown };

type PlayersStripProps = {
  players: readonly Player[];
  /** Shows a button behind the last player. */
  onAdd?: () => void;
  /** The others show as "+" and their number. */
  most?: number;
  /** The most lines that a name takes. */
  lines?: number;
  /** Of a picture, drawn 320 wide. */
  size?: number;
};

/** Between two names, and by how much pictures cover their neighbours, drawn 320 wide. */
const NAME_GAP = 4;
const OVERLAP = 5;

/** Who plays a round: overlapping pictures above their names, in a row that scrolls sideways. */
export function PlayersStrip({ players, onAdd, most = players.length, lines = 1, size = 55 }: PlayersStripProps) {
  const others = players.length - most;
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.strip}
      contentContainerStyle={[styles.row, { paddingHorizontal: normalize(OVERLAP) }]}
    >
      {players.slice(0, most).map(({ name, profile_image }, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: guests have no id, and may share their names.
        <View key={index} style={{ zIndex: players.length - index, marginHorizontal: normalize(NAME_GAP / 2) }}>
          <NamedAvatar
            name={name ?? ''}
            picture={profile_image}
            ring={isPhoto(profile_image) ? Colors.white : Colors.black}
            lines={lines}
            size={size}
            width={size - NAME_GAP - OVERLAP}
          />
        </View>
      ))}
      {others > 0 && <OtherPeople count={others} size={size} />}
      {onAdd && <AddButton isAlone={players.length === 0} size={size} onPress={onAdd} />}
    </ScrollView>
  );
}

const isPhoto = (picture: unknown) => typeof picture === 'string' && picture !== '' && !isInitialsPicture(picture);

function AddButton({ isAlone, size, onPress }: { isAlone: boolean; size: number; onPress: () => void }) {
  const translate = useTranslate();
  const { text: tint, frame: borderColor } = useTheme();
  const side = normalize(size);
  const sign = Math.round(side * 0.45);
  return (
    <Pressable
      role="button"
      aria-label={translate('invite players')}
      onPress={onPress}
      style={({ pressed }) => [
        styles.add,
        { width: side, height: side, borderRadius: side / 2, borderColor, marginLeft: normalize(6) },
        pressed && styles.pressed,
      ]}
    >
      <Image
        source={isAlone ? Icons.add : Icons.invFriend}
        resizeMode="contain"
        tintColor={tint}
        style={{ width: sign, height: sign }}
      />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  strip: { width: '100%', flexGrow: 0 },
  row: { flexGrow: 1, justifyContent: 'center' },
  add: { alignItems: 'center', justifyContent: 'center', borderWidth: 1 },
  pressed: { opacity: 0.6 },
});
