/*
 * Draws the card in which one round gets its course, holes and tee. The round belongs to the
 * parent: choices go up as functions from round to round, or as a course through onCourse, and
 * return as a new round prop. Holes and tee appear once there is a course, since both depend on
 * it.
 */
import { StyleSheet, View } from 'react-native';
import type { Course } from '@/core/defaultCourse';
import { useNavigation } from '@/core/navigation';
import { useTranslate } from '@/i18n/Localization';
import { isShort, type PlannedRound, type RoundHoles, withTee } from '@/screens/leaderboard/wizard/plannedRounds';
import {
  Card,
  CardTitle,
  Colors,
  Icons,
  normalize,
  OptionButtons,
  OtherButton,
  PageText,
  RoundButton,
  SearchCourseButton,
  TeeStrip,
  useTheme,
} from '@/ui';

type RoundSetUpProps = {
  round: PlannedRound;
  /** Of several rounds; the only one has none, and stays. */
  number?: number;
  /**
   * Takes a function rather than a finished round, so that the change is applied to the round as
   * it stands then, not to the one drawn, which tees arriving meanwhile may have replaced.
   */
  onChange: (changed: (round: PlannedRound) => PlannedRound) => void;
  onCourse: (course: Course) => void;
  onRemove: () => void;
};

/** The course, the holes and the tee of one round. */
export function RoundSetUp({ round, number, onChange, onCourse, onRemove }: RoundSetUpProps) {
  const { course } = round;
  return (
    <Card>
      {number !== undefined && (
        <View style={styles.row}>
          <View style={styles.title}>
            <CardTitle title={`ROUND ${number}`} />
          </View>
          <RoundButton
            name={`Delete round ${number}`}
            picture={Icons.trash}
            size={30}
            color={Colors.red}
            tint={Colors.white}
            onPress={onRemove}
          />
        </View>
      )}
      <CourseChoice course={course} onCourse={onCourse} />
      {course && (
        <>
          <HolesChoice round={round} onChange={(holes) => onChange((now) => ({ ...now, holes }))} />
          <TeeChoice round={round} onChange={onChange} onRetry={() => onCourse(course)} />
        </>
      )}
    </Card>
  );
}

function CourseChoice({ course, onCourse }: Pick<RoundSetUpProps, 'onCourse'> & { course: Course | null }) {
  const navigation = useNavigation();
  const translate = useTranslate();
  const { text: color, field: borderColor } = useTheme();
  // At least 44 high, even where normalize(42) gives less; half of it as the radius makes the ends
  // fully round.
  const height = Math.max(44, normalize(42));
  return (
    <>
      <CardTitle title="SELECT COURSE" />
      <SearchCourseButton
        onFocus={() => navigation.navigate('SearchCourse', { callBack: onCourse })}
        value={course?.courseName}
        placeholder={translate('search by city, zip, or course name')}
        placeholderTextColor={color}
        opacity={course ? 1 : 0.7}
        removeIcon={course !== null}
        editCourse={course !== null}
        Icon={Icons.newSearch}
        iconColor={color}
        tintColorEditCourse={color}
        width="100%"
        height={height}
        borderRadius={height / 2}
        borderWidth={1}
        borderColor={borderColor}
        paddingHorizontal={normalize(15)}
        fontSize={normalize(12)}
      />
    </>
  );
}

function HolesChoice({ round, onChange }: { round: PlannedRound; onChange: (holes: RoundHoles) => void }) {
  // On a course of nine holes or fewer, the last nine and all 18 are disabled. isShort counts an
  // unknown number of holes as 18, so nothing is disabled until the course is known to be short.
  const beyondCourse = isShort(round) ? { disabled: true, opacity: 0.5 } : {};
  // Holes that are null aren't chosen yet and are passed as undefined; ?? replaces nothing but
  // null and undefined, so the value of "18 HOLES" gets through as it is.
  return (
    <>
      <CardTitle title="SELECT HOLES" />
      <OptionButtons<RoundHoles>
        label="SELECT HOLES"
        chosen={round.holes ?? undefined}
        onChoose={onChange}
        options={[
          { value: 'FRONT 9', label: 'FRONT 9' },
          { value: 'BACK 9', label: 'BACK 9', ...beyondCourse },
          { value: '', label: '18 HOLES', ...beyondCourse },
        ]}
      />
    </>
  );
}

type TeeChoiceProps = Pick<RoundSetUpProps, 'round' | 'onChange'> & { onRetry: () => void };

/**
 * With no tees and none on their way, the strip gives way to a message and a button. Its onRetry
 * passes the same course to onCourse again, which in useRounds empties the tees, sets loading and
 * looks them up anew.
 */
function TeeChoice({ round: { tees, tee, loading }, onChange, onRetry }: TeeChoiceProps) {
  const translate = useTranslate();
  return (
    <>
      <CardTitle title="SELECT TEE" />
      {tees.length > 0 || loading ? (
        <TeeStrip
          tees={tees}
          chosen={tee}
          onChoose={(chosen) => onChange((now) => withTee(now, chosen))}
          loading={loading}
          mark={Icons.whitetick}
        />
      ) : (
        <>
          <PageText role="alert">{translate('no tee box')}</PageText>
          <OtherButton name={translate('search again')} onPress={onRetry} />
        </>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1, minWidth: 0 },
});
