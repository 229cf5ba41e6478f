import type { ReactNode } from 'react';
import { Image, type ImageSourcePropType, Pressable, StyleSheet, View } from 'react-native';
import { CheckMark } from '@/ui/choices/CheckBox';
import { Fonts } from '@/ui/look/Fonts';
import { Icons } from '@/ui/look/Icons';
import { normalize } from '@/ui/look/normalize';
import { useTheme } from '@/ui/look/theme';
import { Avatar } from '@/ui/pictures/Avatar';
import { Text } from '@/ui/text/Text';

/** Drawn 320 wide. */
const HEIGHT = 50;

type RowProps = {
  onPress?: () => void;
  /** Belongs to the row and is pressed with it: a figure, or a mark of any kind. */
  end?: ReactNode;
  /** Stands behind the row and is pressed by itself: a button, a field. */
  action?: ReactNode;
  /** Parts it from the row above: all but a list's first have it. */
  hasLine?: boolean;
  /** What a screen reader says, where title, note and figure don't tell all. */
  label?: string;
};

type ListRowProps = RowProps & {
  title: string;
  /** Under the title, smaller. */
  note?: string;
  /** A line drawing, in the colour of the writing. */
  icon?: ImageSourcePropType;
  /** Any other picture before the title. */
  start?: ReactNode;
  /** Makes it a box to tick, which is at its end. */
  isChecked?: boolean;
  isCapital?: boolean;
  /** At the end of a row that leads elsewhere. */
  arrow?: ImageSourcePropType;
  /** The most lines that the title takes. */
  lines?: number;
};

/** A row of a list or a card; one that leads elsewhere has an arrow. */
export function ListRow({
  title,
  note = '',
  icon,
  start,
  isChecked,
  isCapital = false,
  lines,
  onPress,
  arrow = Icons.rightarrow,
  end = isChecked === undefined ? (
    onPress && <Picture source={arrow} size={12} />
  ) : (
    <CheckMark isRound checked={isChecked} />
  ),
  action,
  hasLine = false,
  label = [title, note, typeof end === 'string' && end].filter(Boolean).join(', '),
}: ListRowProps) {
  const { text: color, faint, line } = useTheme();
  const gap = normalize(12);
  const look = [styles.main, { gap, paddingVertical: normalize(6) }];
  const content = (
    <>
      {icon !== undefined && <Picture source={icon} size={20} />}
      {start}
      <View style={styles.texts}>
        <Text
          numberOfLines={lines}
          style={[
            styles.title,
            isCapital && styles.capital,
            { color, fontSize: normalize(13), lineHeight: normalize(17) },
          ]}
        >
          {title}
        </Text>
        {note !== '' && (
          <Text
            numberOfLines={lines}
            style={[styles.note, { color: faint, fontSize: normalize(10), lineHeight: normalize(14) }]}
          >
            {note}
          </Text>
        )}
      </View>
      {typeof end === 'string' ? <Text style={[styles.figure, { color, fontSize: normalize(15) }]}>{end}</Text> : end}
    </>
  );
  return (
    <View
      style={[
        styles.row,
        {
          gap: normalize(8),
          minHeight: normalize(HEIGHT),
          borderTopColor: line,
          borderTopWidth: hasLine ? 1 : 0,
        },
      ]}
    >
      {onPress ? (
        <Pressable
          role={isChecked === undefined ? 'button' : 'checkbox'}
          aria-checked={isChecked}
          aria-label={label}
          onPress={onPress}
          style={({ pressed }) => [look, pressed && styles.pressed]}
        >
          {content}
        </Pressable>
      ) : (
        <View accessible aria-label={label} style={look}>
          {content}
        </View>
      )}
      {action}
    </View>
  );
}

function Picture({ source, size }: { source: ImageSourcePropType; size: number }) {
  const { text } = useTheme();
  const side = normalize(size);
  return <Image source={source} resizeMode="contain" tintColor={text} style={{ width: side, height: side }} />;
}

type PersonRowProps = RowProps & {
  name: string;
  note?: string;
  /** As the server has it, such as `profile_image`. */
  picture?: unknown;
  isOnline?: boolean;
  /** Half as strong, for someone who can't be reached. */
  isFaint?: boolean;
};

/** Someone in a list. Every such row is equally high. */
export function PersonRow({ name, note, picture, isOnline, isFaint = false, end = null, ...row }: PersonRowProps) {
  return (
    <View style={[{ height: normalize(HEIGHT) }, isFaint && styles.faint]}>
      <ListRow
        {...row}
        title={name}
        note={note}
        lines={note ? 1 : 2}
        start={<Avatar picture={picture} name={name} isOnline={isOnline} />}
        end={end}
      />
    </View>
  );
}

/** For a list of people, as its `rowHeight`. */
export const personRowHeight = () => normalize(HEIGHT);

const styles = StyleSheet.create({
  row: { width: '100%', flexDirection: 'row', alignItems: 'center' },
  main: { flex: 1, minWidth: 0, alignSelf: 'stretch', flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1, minWidth: 0 },
  title: { fontFamily: Fonts.RobotoMedium },
  capital: { textTransform: 'uppercase' },
  note: { fontFamily: Fonts.RobotoRegular },
  figure: { fontFamily: Fonts.RobotoBold },
  pressed: { opacity: 0.6 },
  faint: { opacity: 0.5 },
});
