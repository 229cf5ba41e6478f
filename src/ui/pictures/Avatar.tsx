import type { ReactNode } from 'react';
import { Image, type ImageSourcePropType, Pressable, StyleSheet, View } from 'react-native';
import { Colors } from '@/ui/look/Colors';
import { Fonts } from '@/ui/look/Fonts';
import { Icons } from '@/ui/look/Icons';
import { normalize } from '@/ui/look/normalize';
import { useTheme } from '@/ui/look/theme';
import { ImageUs } from '@/ui/pictures/ImageUs';
import { profilePicture } from '@/ui/pictures/profilePicture';
import { Text } from '@/ui/text/Text';

type AvatarProps = {
  /** The person's picture as the server has it, such as `profile_image`. */
  picture?: unknown;
  /** In place of `picture`, for a photo that lies elsewhere. */
  address?: string;
  /** Someone without a picture is shown by the first letter of this; a phone number has none. */
  name?: string | null;
  /** Across, drawn 320 wide: 36 in a row, 45 in a notice, 55 in a popup, 80 in a header. */
  size?: number;
  /** Its colour; thin and white without it. */
  ring?: string;
  /** At the lower right, on the ring. */
  badge?: ReactNode;
  /** Without it there is no dot. */
  isOnline?: boolean;
};

/** Someone's picture in a circle. What stands beside it says who it is. */
export function Avatar({
  picture,
  address = profilePicture(picture),
  name,
  size = 36,
  ring,
  badge,
  isOnline,
}: AvatarProps) {
  const { isLight, line } = useTheme();
  const side = normalize(size);
  const [letter = ''] = name && !/^\s*[+(\d]/.test(name) ? name.trim().toUpperCase() : '';
  return (
    <View aria-hidden style={{ width: side, height: side }}>
      <View style={[styles.circle, { borderRadius: side / 2, borderColor: ring ?? (isLight ? line : Colors.white) }]}>
        {address || !letter ? (
          <ImageUs
            source={address ? { uri: address } : null}
            defaultSource={Icons.no_user as number}
            resizeMode="cover"
            style={styles.whole}
          />
        ) : (
          <Text style={[styles.letter, { fontSize: side * 0.45 }]}>{letter}</Text>
        )}
      </View>
      {badge !== undefined && <View style={styles.corner}>{badge}</View>}
      {isOnline !== undefined && <OnlineDot isOnline={isOnline} />}
    </View>
  );
}

function OnlineDot({ isOnline }: { isOnline: boolean }) {
  const { ground } = useTheme();
  const side = normalize(11);
  return (
    <View
      style={[
        styles.corner,
        styles.dot,
        { width: side, height: side, borderRadius: side / 2, borderColor: ground },
        { backgroundColor: isOnline ? Colors.green : '#ccc' },
      ]}
    />
  );
}

/** A small picture on a blue disc, as an avatar's `badge`. */
export function Badge({ picture, size = 20 }: { picture: ImageSourcePropType; size?: number }) {
  const side = normalize(size);
  const pictureSide = Math.round(side * 0.6);
  return (
    <View style={[styles.badge, { width: side, height: side, borderRadius: side / 2 }]}>
      <Image
        source={picture}
        resizeMode="contain"
        tintColor={Colors.white}
        style={{ width: pictureSide, height: pictureSide }}
      />
    </View>
  );
}

export type Person = Pick<AvatarProps, 'picture' | 'name'>;

/** How many avatars a row shows. */
const MOST = 4;

type AvatarRowProps = {
  people: readonly Person[];
  /** What a screen reader calls them. */
  label: string;
  onPress?: () => void;
};

/** Overlapping avatars; the others show as "+" and their number. */
export function AvatarRow({ people, label, onPress }: AvatarRowProps) {
  const others = people.length - MOST;
  const overlap = { marginLeft: -normalize(13) };
  return (
    <Pressable
      role={onPress ? 'button' : 'img'}
      aria-label={`${label}: ${people.length}`}
      disabled={!onPress}
      onPress={onPress}
      hitSlop={normalize(8)}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      {people.slice(0, MOST).map((person, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: several may have neither picture nor name.
        <View key={index} style={index > 0 && overlap}>
          <Avatar {...person} size={32} />
        </View>
      ))}
      {others > 0 && (
        <View style={overlap}>
          <OtherPeople count={others} size={32} />
        </View>
      )}
    </Pressable>
  );
}

/** A circle for those who have no avatar beside the others: "+3". */
export function OtherPeople({ count, size = 36 }: { count: number; size?: number }) {
  const side = normalize(size);
  return (
    <View style={[styles.others, { width: side, height: side, borderRadius: side / 2 }]}>
      <Text numberOfLines={1} adjustsFontSizeToFit style={[styles.count, { fontSize: side * 0.36 }]}>
        +{count}
      </Text>
    </View>
  );
}

type NamedAvatarProps = Omit<AvatarProps, 'name'> & {
  name: string;
  /** Under the name, fainter. */
  note?: string;
  onPress?: () => void;
  /** The most lines that the name takes. */
  lines?: number;
  /** Drawn 320 wide; as wide as the avatar without it. */
  width?: number;
};

/** An avatar above its name. */
export function NamedAvatar({
  name,
  note = '',
  onPress,
  lines = 1,
  size = 45,
  width = size,
  ...avatar
}: NamedAvatarProps) {
  const { text: color, faint } = useTheme();
  const letters = { color, fontSize: normalize(10), lineHeight: normalize(13) };
  return (
    <Pressable
      role={onPress ? 'button' : undefined}
      aria-label={[name, note].filter(Boolean).join(', ')}
      disabled={!onPress}
      onPress={onPress}
      style={({ pressed }) => [styles.named, { width: normalize(width), gap: normalize(4) }, pressed && styles.pressed]}
    >
      <Avatar {...avatar} name={name} size={size} />
      <Text numberOfLines={lines} style={[styles.name, letters]}>
        {name}
      </Text>
      {note !== '' && (
        <Text numberOfLines={2} style={[styles.note, letters, { color: faint }]}>
          {note}
        </Text>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  circle: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderWidth: 1,
    backgroundColor: Colors.white,
  },
  whole: { width: '100%', height: '100%' },
  letter: { color: Colors.black, fontFamily: Fonts.RobotoRegular },
  corner: { position: 'absolute', right: 0, bottom: 0 },
  dot: { borderWidth: 2 },
  badge: {
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: Colors.white,
    backgroundColor: Colors.blue,
  },
  row: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start' },
  others: {
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: Colors.white,
    backgroundColor: Colors.lDark,
  },
  count: { color: Colors.white, fontFamily: Fonts.RobotoBold },
  named: { alignItems: 'center' },
  name: { fontFamily: Fonts.RobotoMedium, textAlign: 'center', textTransform: 'uppercase' },
  note: { maxWidth: '100%', fontFamily: Fonts.RobotoRegular, textAlign: 'center' },
  pressed: { opacity: 0.6 },
});
