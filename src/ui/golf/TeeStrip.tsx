import { Image, type ImageSourcePropType, Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { useTranslate } from '@/i18n/Localization';
import { Colors } from '@/ui/look/Colors';
import { Fonts } from '@/ui/look/Fonts';
import { Icons } from '@/ui/look/Icons';
import { normalize } from '@/ui/look/normalize';
import { useTheme } from '@/ui/look/theme';
import { Text } from '@/ui/text/Text';

/** Of a tile, drawn 320 wide. */
const SIZE = 44;

type TeeLook = {
  teeName: string;
  /** Six hexadecimal digits without "#". */
  teeColorValue: string;
};

type TeeStripProps<Tee extends TeeLook> = {
  tees: readonly Tee[];
  /** Tees of the same name count as one. */
  chosen?: TeeLook | null;
  onChoose: (tee: Tee, index: number) => void;
  /** The tees are on their way. */
  loading?: boolean;
  /** On the chosen tee; the app's own sign unless another is given. */
  mark?: ImageSourcePropType;
};

/** The tees of a course in their colours, in a row that scrolls sideways. */
export function TeeStrip<Tee extends TeeLook>({
  tees,
  chosen,
  onChoose,
  loading = false,
  mark = Icons.Appicon1,
}: TeeStripProps<Tee>) {
  const translate = useTranslate();
  const { text: color } = useTheme();
  // The room stays when the tees arrive.
  const room = { minHeight: normalize(SIZE + 20) };
  if (loading) {
    return (
      <View style={[styles.waiting, room]}>
        <Text style={{ color, fontFamily: Fonts.RobotoRegular, fontSize: normalize(12) }}>
          {translate('loading')}...
        </Text>
      </View>
    );
  }
  return (
    <ScrollView
      horizontal
      role="radiogroup"
      aria-label={translate('tee box')}
      showsHorizontalScrollIndicator={false}
      style={[styles.strip, room]}
      contentContainerStyle={[styles.row, { gap: normalize(4) }]}
    >
      {tees.map((tee, index) => (
        <TeeTile
          // biome-ignore lint/suspicious/noArrayIndexKey: two tees may share a name.
          key={index}
          tee={tee}
          isChosen={tee.teeName === chosen?.teeName}
          mark={mark}
          onPress={() => onChoose(tee, index)}
        />
      ))}
    </ScrollView>
  );
}

type TeeTileProps = { tee: TeeLook; isChosen: boolean; mark: ImageSourcePropType; onPress: () => void };

function TeeTile({ tee: { teeName, teeColorValue }, isChosen, mark, onPress }: TeeTileProps) {
  const { text: color, isLight } = useTheme();
  const side = normalize(SIZE);
  const sign = Math.round(side * 0.55);
  const digits = teeColorValue || 'FFFFFF';
  const backgroundColor = `#${digits}`;
  const brightness = brightnessOf(digits);
  // White and, on a dark ground, black would otherwise have no edge.
  const isFramed = brightness === 255 || (!isLight && brightness < 40);
  const letters = { color, fontSize: normalize(10), lineHeight: normalize(14) };
  return (
    <Pressable
      role="radio"
      aria-label={teeName}
      aria-checked={isChosen}
      onPress={onPress}
      style={({ pressed }) => [
        styles.tee,
        { minWidth: normalize(SIZE + 10), maxWidth: normalize(SIZE * 2), gap: normalize(6) },
        pressed && styles.pressed,
      ]}
    >
      <View
        style={[
          styles.tile,
          { width: side, height: side, borderRadius: normalize(10), backgroundColor },
          { borderColor: isFramed ? '#C9C9C9' : backgroundColor },
        ]}
      >
        {isChosen && (
          <Image
            source={mark}
            resizeMode="contain"
            tintColor={brightness > 150 ? Colors.black : Colors.white}
            style={{ width: sign, height: sign }}
          />
        )}
      </View>
      <Text
        numberOfLines={1}
        style={[styles.name, letters, { fontFamily: isChosen ? Fonts.RobotoBold : Fonts.RobotoLight }]}
      >
        {teeName}
      </Text>
    </Pressable>
  );
}

/** From 0 for black to 255 for white; eyes take green for the brightest and blue for the darkest. */
function brightnessOf(digits: string): number {
  const [red = 0, green = 0, blue = 0] = [0, 2, 4].map((at) => Number.parseInt(digits.slice(at, at + 2), 16));
  return Math.round(0.3 * red + 0.59 * green + 0.11 * blue);
}

const styles = StyleSheet.create({
  waiting: { width: '100%', alignItems: 'center', justifyContent: 'center' },
  strip: { width: '100%', flexGrow: 0 },
  row: { flexGrow: 1, justifyContent: 'center' },
  tee: { alignItems: 'center' },
  tile: { alignItems: 'center', justifyContent: 'center', borderWidth: 1 },
  name: { textTransform: 'uppercase' },
  pressed: { opacity: 0.6 },
});
