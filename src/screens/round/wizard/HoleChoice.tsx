/*
 * Draws the choice between eighteen and nine holes, and with it the further choice that the caller
 * allows: where to begin, or a second course. The holes and the second course belong to the
 * caller; a press goes up through onChange or onSecondCourse and comes back as new props. The
 * state kept here is just whether a sheet or list is open.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Course } from '@/core/defaultCourse';
import { useTranslate } from '@/i18n/Localization';
import { CombineCourseList } from '@/screens/round/wizard/CombineCourseList';
import { frontNine, type furtherChoice, type Holes } from '@/screens/round/wizard/holes';
import { ChoiceSheet, Icons, normalize, OptionButton, OptionButtons, OtherButton } from '@/ui';

type HoleChoiceProps = {
  holes: Holes;
  /** Of the course. */
  holeCount: number;
  /** The handicap service gets the round: the number of holes is settled. */
  isPosted: boolean;
  further: ReturnType<typeof furtherChoice>;
  secondCourse: Course | null;
  /**
   * Eighteen keeps the first hole, while nine starts afresh: from the back nine, with firstHole
   * 10, a press on 18 gives eighteen holes from hole 10, and a press on 9 after that gives
   * frontNine, from hole 1.
   */
  onChange: (holes: Holes) => void;
  onSecondCourse: (course: Course | null) => void;
};

/** How many holes are played, and which. */
export function HoleChoice({
  holes,
  holeCount,
  isPosted,
  further,
  secondCourse,
  onChange,
  onSecondCourse,
}: HoleChoiceProps) {
  const translate = useTranslate();
  const isShort = holeCount <= 9;
  // A second course makes it eighteen though holes may still say nine, as holesFor gives frontNine
  // on a nine-hole course. So 18 shows as chosen but can't be pressed, and 9 is disabled too: the
  // way back to nine is to remove the second course.
  const isCombined = secondCourse !== null;
  return (
    <>
      <View style={[styles.row, { gap: normalize(8) }]}>
        <View style={styles.numbers}>
          <OptionButtons
            label={translate('holesonly')}
            chosen={holes.isNineHole && !isCombined ? 9 : 18}
            onChoose={(count) => onChange(count === 9 ? frontNine : { ...holes, isNineHole: false })}
            options={[
              {
                value: 18,
                label: '18',
                disabled: isPosted || isShort,
                opacity: isPosted || (isShort && !isCombined) ? 0.8 : 1,
              },
              {
                value: 9,
                label: '9',
                disabled: isPosted || isCombined,
                opacity: isPosted || isCombined ? 0.8 : 1,
              },
            ]}
          />
        </View>
        {further === 'nines' && <NineChoice holes={holes} isShort={isShort} onChange={onChange} />}
      </View>
      {further === 'secondCourse' && <SecondCourseChoice chosen={secondCourse} onChoose={onSecondCourse} />}
    </>
  );
}

/**
 * The values are first holes, not counts. The const assertion keeps them as 1 and 10, which is
 * what firstHole accepts.
 */
const nines = [
  { value: 1, label: '1 - 9' },
  { value: 10, label: '10 - 18' },
] as const;

type NineChoiceProps = Pick<HoleChoiceProps, 'holes' | 'onChange'> & { isShort: boolean };

/** With nine holes it says which; with eighteen, where the round begins. */
function NineChoice({ holes, isShort, onChange }: NineChoiceProps) {
  const translate = useTranslate();
  const [isOpen, setIsOpen] = useState(false);
  return (
    <View style={styles.nines}>
      <OptionButton
        role="button"
        label={nines.find(({ value }) => value === holes.firstHole)?.label ?? ''}
        picture={Icons.teedown}
        isChosen={false}
        disabled={isShort}
        opacity={isShort ? 0.4 : 1}
        onPress={() => setIsOpen(true)}
      />
      <ChoiceSheet
        label={translate('holesonly')}
        choices={nines}
        chosen={holes.firstHole}
        visible={isOpen}
        onClose={() => setIsOpen(false)}
        onChoose={(firstHole) => onChange({ ...holes, firstHole })}
      />
    </View>
  );
}

type SecondCourseChoiceProps = { chosen: Course | null; onChoose: (course: Course | null) => void };

function SecondCourseChoice({ chosen, onChoose }: SecondCourseChoiceProps) {
  const translate = useTranslate();
  const [isOpen, setIsOpen] = useState(false);
  // Each run of white space, line breaks included, becomes one blank, so a phrase broken over two
  // lines gives a name on one.
  const name = translate(chosen ? 'removecombine' : 'combineanother').replace(/\s+/g, ' ');
  return (
    <>
      <OtherButton name={name} onPress={() => (chosen ? onChoose(null) : setIsOpen(true))} />
      <CombineCourseList visible={isOpen} onVisible={setIsOpen} onCourseSelect={onChoose} />
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', width: '100%' },
  numbers: { flex: 5 },
  nines: { flex: 4 },
});
