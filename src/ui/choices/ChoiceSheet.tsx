/*
 * Shows choices in a sheet at the bottom, built on `Picker`, and reports the one that is tapped.
 * The sheet stores neither the choice nor whether it is open; both come in as props, and the
 * caller changes them in `onClose` and `onChoose`. The chosen value marks its row and also tells
 * `Picker` where to start the list.
 */
import { Image, type ImageSourcePropType, Pressable, StyleSheet } from 'react-native';
import { useTranslate } from '@/i18n/Localization';
import { Picker } from '@/ui/choices/Picker';
import { Fonts } from '@/ui/look/Fonts';
import { Icons } from '@/ui/look/Icons';
import { normalize } from '@/ui/look/normalize';
import { Ground, useTheme } from '@/ui/look/theme';
import { PageText } from '@/ui/text/PageText';
import { Text } from '@/ui/text/Text';

export type ChoiceValue = string | number;

type Choice<Value extends ChoiceValue> = {
  value: Value;
  label: string;
  /** A line drawing before the label, in its colour. */
  picture?: ImageSourcePropType;
};

export type ChoicesProps<Value extends ChoiceValue> = {
  /** What is asked, for screen readers. */
  label: string;
  /**
   * Values should differ: of two equal ones both rows would be marked, and the sheet would open at
   * the first. An empty list shows a line of text instead.
   */
  choices: readonly Choice<Value>[];
  /**
   * Compared with `===`, so 1 does not match '1'. For null, undefined or a value that the list
   * lacks no row is marked; the place is then -1, which `Picker` turns into a start at the top.
   */
  chosen: Value | null | undefined;
  /** Also called for what is chosen already. */
  onChoose: (value: Value) => void;
};

type ChoiceSheetProps<Value extends ChoiceValue> = ChoicesProps<Value> & {
  visible: boolean;
  /** Called by a tap on a choice too; the caller then hides the sheet. */
  onClose: () => void;
};

/** A list to choose one from; what is chosen already is marked. */
export function ChoiceSheet<Value extends ChoiceValue>({
  label,
  choices,
  chosen,
  onChoose,
  visible,
  onClose,
}: ChoiceSheetProps<Value>) {
  const translate = useTranslate();
  const { list: backgroundColor } = useTheme();

  // Closing comes first, so that state which `onChoose` sets is written last and `onClose` can't
  // overwrite it.
  function choose(value: Value) {
    onClose();
    onChoose(value);
  }

  // `Picker` works out its scrolling from the row height without measuring, so it must equal the
  // height that `Row` draws. With rows of 50 in a sheet of 400, 8 fit; for place 25 of 30 the list
  // starts at 21, the smaller of 25 - 4 and 30 - 8.
  return (
    <Ground name="list">
      <Picker
        dataList={choices}
        modalVisible={visible}
        label={label}
        onBackdropPress={onClose}
        backgroundColor={backgroundColor}
        paddingLeft={0}
        rows={{ height: normalize(ROW), shown: choices.findIndex(({ value }) => value === chosen) }}
        renderData={({ item: { value, ...row } }) => (
          <ChoiceRow {...row} isChosen={value === chosen} onPress={() => choose(value)} />
        )}
        empty={<PageText style={{ padding: normalize(20) }}>{translate('no record found')}</PageText>}
      />
    </Ground>
  );
}

/** Drawn 320 wide. */
const ROW = 50;

type ChoiceRowProps = Omit<Choice<ChoiceValue>, 'value'> & { isChosen: boolean; onPress: () => void };

function ChoiceRow({ isChosen, ...row }: ChoiceRowProps) {
  // Read before the early return, as hooks must run in the same order when `isChosen` changes.
  const { card } = useTheme();
  if (!isChosen) return <Row {...row} />;
  return (
    <Ground name="card">
      <Row {...row} isChosen backgroundColor={card} />
    </Ground>
  );
}

/**
 * Calls `useTheme` itself, so that for the chosen row this happens inside the `card` ground.
 * Without a `backgroundColor` the sheet shows through.
 */
function Row({
  label,
  picture,
  isChosen = false,
  backgroundColor,
  onPress,
}: Partial<ChoiceRowProps> & { backgroundColor?: string }) {
  const { text: color } = useTheme();
  const side = normalize(20);
  return (
    <Pressable
      role="radio"
      aria-checked={isChosen}
      aria-label={label}
      onPress={onPress}
      style={({ pressed }) => [
        styles.row,
        { height: normalize(ROW), paddingHorizontal: normalize(20), gap: normalize(12), backgroundColor },
        pressed && styles.pressed,
      ]}
    >
      {picture !== undefined && (
        <Image source={picture} resizeMode="contain" tintColor={color} style={{ width: side, height: side }} />
      )}
      <Text
        numberOfLines={2}
        style={[styles.label, isChosen && styles.chosen, { color, fontSize: normalize(13), lineHeight: normalize(17) }]}
      >
        {label}
      </Text>
      {isChosen && (
        <Image
          source={Icons.tick}
          resizeMode="contain"
          tintColor={color}
          style={{ width: side * 0.7, height: side * 0.7 }}
        />
      )}
    </Pressable>
  );
}

/**
 * The label takes the room that is left, which puts the tick at the right edge. Its two lines of
 * 17 fit into a row of 50.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  label: { flex: 1, minWidth: 0, fontFamily: Fonts.RobotoMedium },
  chosen: { fontFamily: Fonts.RobotoBold },
  pressed: { opacity: 0.6 },
});
