import type { ReactNode } from 'react';
import { Image, type ImageSourcePropType, Pressable, StyleSheet, View } from 'react-native';
import { useAppSelector } from '@/store/hooks';
import { Colors } from '@/ui/look/Colors';
import { Fonts } from '@/ui/look/Fonts';
import { normalize } from '@/ui/look/normalize';
import { useTheme } from '@/ui/look/theme';
import { ScrollingRow } from '@/ui/sliding/ScrollingRow';
import { Text } from '@/ui/text/Text';

type OptionValue = string | number | boolean;

export type Option<Value extends OptionValue> = {
  value: Value;
  label: string;
  /** Before the label, in its colour. */
  picture?: ImageSourcePropType;
  /** Takes no presses; only `opacity` shows it. */
  disabled?: boolean;
  opacity?: number;
  /** Has a row of its own. */
  isWide?: boolean;
};

/** On a card, there with the picture above the label, or as the answers of a page that asks one thing. */
type Look = 'card' | 'tile' | 'step';

type OptionButtonsProps<Value extends OptionValue> = {
  /** What is asked, for screen readers. */
  label: string;
  options: readonly Option<Value>[];
  /** A list where several can be chosen. */
  chosen: Value | readonly Value[] | undefined;
  /** Also called for what is chosen already. */
  onChoose: (value: Value) => void;
  /** Takes no presses, and looks the same. */
  disabled?: boolean;
  look?: Look;
  /** How many stand beside each other; "scrolling" for one row, however long. */
  columns?: number | 'scrolling';
};

/** Buttons to choose between; what is chosen is filled. */
export function OptionButtons<Value extends OptionValue>({
  label,
  options,
  chosen,
  onChoose,
  disabled = false,
  look = 'card',
  columns = look === 'step' ? 1 : options.length,
}: OptionButtonsProps<Value>) {
  const several = Array.isArray(chosen);
  const buttons = options.map(({ value, isWide, ...option }) => (
    <OptionCell key={String(value)} columns={isWide ? 1 : columns}>
      <OptionButton
        {...option}
        role={several ? 'checkbox' : 'radio'}
        isChosen={several ? chosen.includes(value) : value === chosen}
        onPress={() => onChoose(value)}
        disabled={disabled || option.disabled}
        look={look}
      />
    </OptionCell>
  ));
  return (
    <View role={several ? 'group' : 'radiogroup'} aria-label={label} style={styles.group}>
      {columns === 'scrolling' ? (
        <ScrollingRow current={several ? undefined : options.findIndex(({ value }) => value === chosen)}>
          {buttons}
        </ScrollingRow>
      ) : (
        <View style={[styles.cells, { marginHorizontal: -normalize(GAP) / 2, rowGap: normalize(GAP) }]}>{buttons}</View>
      )}
    </View>
  );
}

const GAP = 8;

function OptionCell({ columns, children }: { columns: number | 'scrolling'; children: ReactNode }) {
  if (columns === 'scrolling') return children;
  // Rounded down, so that a row has room for all of its columns.
  const width = `${Math.floor(1000 / columns) / 10}%` as const;
  return <View style={{ width, paddingHorizontal: normalize(GAP) / 2 }}>{children}</View>;
}

type OptionButtonProps = Omit<Option<OptionValue>, 'value' | 'isWide'> & {
  isChosen: boolean;
  onPress: () => void;
  look?: Look;
  role?: 'radio' | 'checkbox' | 'button';
};

/** A single one, for a row that holds something else too. */
export function OptionButton({
  label,
  picture,
  isChosen,
  onPress,
  look = 'card',
  role = 'radio',
  disabled,
  opacity = 1,
}: OptionButtonProps) {
  const { writing, box } = useOptionColors(look, isChosen);
  const isTile = look === 'tile';
  const height = isTile ? normalize(62) : Math.max(44, normalize(42));
  const pictureSide = normalize(look === 'card' ? 20 : 25);
  return (
    <Pressable
      role={role}
      aria-checked={role === 'button' ? undefined : isChosen}
      aria-label={label}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [
        styles.button,
        { height, borderRadius: height / 2, paddingHorizontal: normalize(10), gap: normalize(8) },
        isTile && [styles.tile, { borderRadius: normalize(20), gap: normalize(4) }],
        box,
        { opacity: pressed ? opacity * 0.6 : opacity },
      ]}
    >
      {picture !== undefined && (
        <Image
          source={picture}
          resizeMode="contain"
          tintColor={writing}
          style={{ width: pictureSide, height: pictureSide }}
        />
      )}
      <Text
        numberOfLines={1}
        adjustsFontSizeToFit
        style={[styles.label, { color: writing, fontSize: normalize(isTile ? 11 : 12) }]}
      >
        {label}
      </Text>
    </Pressable>
  );
}

/** On a card in the colour of the writing; the answers of a step are grey, and white in "classic". */
function useOptionColors(look: Look, isChosen: boolean) {
  const theme = useAppSelector((state) => state.ProfileReducer.theme);
  const { text, ground, frame, isLight } = useTheme();
  const grey = isLight ? Colors.bDark : Colors.lDark;
  const isWhite = theme === 'classic' && !isLight;
  const looks = {
    card: { fill: text, letters: ground, frame },
    tile: { fill: text, letters: ground, frame },
    step: { fill: isWhite ? Colors.white : grey, letters: isWhite ? Colors.black : Colors.white, frame: grey },
  };
  const { fill, letters, frame: borderColor } = looks[look];
  return isChosen
    ? { writing: letters, box: { backgroundColor: fill, borderColor: fill } }
    : { writing: text, box: { borderColor } };
}

const styles = StyleSheet.create({
  group: { width: '100%' },
  cells: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center' },
  button: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', borderWidth: 1 },
  tile: { flexDirection: 'column' },
  label: { flexShrink: 1, fontFamily: Fonts.RobotoBold, letterSpacing: 1, textTransform: 'uppercase' },
});
