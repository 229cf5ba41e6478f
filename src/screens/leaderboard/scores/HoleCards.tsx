/*
 * Draws the two cards on which a hole's score is changed: steppers for strokes and putts, diagrams
 * for drive and approach. The cards keep no state: a press builds a new hole from the one passed
 * in and gives it to `onChange`, and the figure changes once the owner passes that hole back. The
 * steppers keep the figures in range by disabling their buttons, while the functions from
 * `holeEditing` change together the fields that depend on each other.
 */
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useTranslate } from '@/i18n/Localization';
import { withApproach, withDrive, withStrokes } from '@/screens/leaderboard/scores/holeEditing';
import type { TournamentHole } from '@/store/leaderboard/records';
import { Card, FairwayDiagram, Figure, Fonts, GreenDiagram, normalize, Text, useTheme } from '@/ui';

/**
 * `onChange` gets the complete hole, with the untouched fields copied, so the owner can put it in
 * place of the old one.
 */
type HoleCardProps = { hole: TournamentHole; onChange: (hole: TournamentHole) => void };

/**
 * Where the hole's number or par is missing, the word stands alone instead of being followed by
 * "undefined".
 */
function HoleHead({ hole: { hole, par }, title }: { hole: TournamentHole; title: string }) {
  const { text: color, faint } = useTheme();
  const look = { color: faint, fontSize: normalize(12), fontFamily: Fonts.RobotoMedium };
  return (
    <View style={[styles.row, styles.apart]}>
      <Text style={look}>{`HOLE ${hole ?? ''}`}</Text>
      <Text role="heading" style={[styles.title, { color, fontSize: normalize(12) }]}>
        {title}
      </Text>
      <Text style={look}>{`PAR ${par ?? ''}`}</Text>
    </View>
  );
}

/** How many strokes and putts the hole took. */
export function Strokes({ hole, onChange }: HoleCardProps) {
  // Putts stay below strokes: at 4 strokes the putts stop at 3. Fewer strokes may break that, so
  // they go through `withStrokes`, which turns 4 and 3 into 3 and 2; more strokes can't, so the
  // putts are left alone. At 1 stroke and 0 putts both putt buttons are disabled.
  const { strokes, putts } = hole;
  return (
    <Card>
      <HoleHead hole={hole} title="SCORECARD" />
      <Stepper
        name="SCORE"
        value={strokes}
        isLeast={strokes <= 1}
        onChange={(next) => onChange(next < strokes ? withStrokes(hole, next) : { ...hole, strokes: next })}
      />
      <Stepper
        name="PUTTS"
        value={putts}
        isLeast={putts <= 0}
        isMost={putts >= strokes - 1}
        onChange={(next) => onChange({ ...hole, putts: next })}
      />
    </Card>
  );
}

/** Where the drive and the approach ended. */
export function Shots({ hole, onChange }: HoleCardProps) {
  // A choice replaces the earlier one of its group: choosing right after left sets `fairwayLeft`
  // to 0 and `fairwayRight` to 1.
  const translate = useTranslate();
  return (
    <Card>
      <HoleHead hole={hole} title="DRIVE POSITION" />
      <FairwayDiagram
        heading={translate('drive')}
        left={hole.fairwayLeft}
        center={hole.fairwayCenter}
        right={hole.fairwayRight}
        onChoose={(side) => onChange(withDrive(hole, side))}
      />
      <GreenDiagram
        heading={translate('green')}
        missLeft={hole.approach_position_left}
        missRight={hole.approach_position_right}
        missLong={hole.approach_position_long}
        missShort={hole.approach_position_short}
        green={hole.approach_position_green}
        onChoose={(end) => onChange(withApproach(hole, end))}
      />
    </Card>
  );
}

type StepperProps = {
  /**
   * Also part of the labels, as in "Fewer, PUTTS", by which the tests find the buttons.
   */
  name: string;
  value: number;
  isLeast: boolean;
  /**
   * Left out, there is no upper limit, as with the score.
   */
  isMost?: boolean;
  onChange: (value: number) => void;
};

/**
 * Doesn't check the range itself; it relies on `isLeast` and `isMost`. The figure and its name
 * form one accessible element, so a screen reader tells them together, as "PUTTS, 2".
 */
function Stepper({ name, value, isLeast, isMost = false, onChange }: StepperProps) {
  const { faint } = useTheme();
  return (
    <View style={[styles.row, styles.apart]}>
      <Step name={`Fewer, ${name}`} sign="-" disabled={isLeast} onPress={() => onChange(value - 1)} />
      <View accessible aria-label={`${name}, ${value}`} style={styles.value}>
        <Figure figure={value} size={28} />
        <Text style={{ color: faint, fontFamily: Fonts.RobotoBold, fontSize: normalize(10) }}>{name}</Text>
      </View>
      <Step name={`More, ${name}`} sign="+" disabled={isMost} onPress={() => onChange(value + 1)} />
    </View>
  );
}

function Step({
  name,
  sign,
  disabled,
  onPress,
}: {
  name: string;
  sign: ReactNode;
  disabled: boolean;
  onPress: () => void;
}) {
  const { text: color, frame: borderColor } = useTheme();
  const side = normalize(44);
  // While disabled, a `Pressable` doesn't call `onPress`, and this is what stops a figure at its
  // limit.
  return (
    <Pressable
      role="button"
      aria-label={name}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [
        styles.number,
        { width: side, height: side, borderRadius: side / 2, borderColor },
        disabled && styles.disabled,
        pressed && styles.pressed,
      ]}
    >
      <Text style={{ color, fontFamily: Fonts.RobotoBold, fontSize: normalize(20) }}>{sign}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  apart: { justifyContent: 'space-between' },
  pressed: { opacity: 0.6 },
  disabled: { opacity: 0.3 },
  number: { alignItems: 'center', justifyContent: 'center', borderWidth: 1 },
  title: { fontFamily: Fonts.RobotoBold, letterSpacing: 1 },
  value: { alignItems: 'center' },
});
