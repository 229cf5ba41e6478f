/*
 * Offers nearby courses of nine holes in a dialog and reports the one tapped. The parent owns
 * `visible`: opening starts a search through `useNineHoleCourses`, and both a choice and closing
 * the dialog merely ask through `onVisible(false)` to be hidden. An undefined list means that the
 * search hasn't answered yet, an empty one that it found nothing usable.
 */
import { useEffect } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import type { Course } from '@/core/defaultCourse';
import { useLatestAnswer } from '@/core/useLatestAnswer';
import { nineHoleCoursesNearby } from '@/device';
import { useTranslate } from '@/i18n/Localization';
import { townAndState } from '@/screens/round/courses/FoundCourses';
import { foundOrTold } from '@/screens/round/courses/useCourseSearch';
import { ListRow, PageText, SmallDialog } from '@/ui';

type CombineCourseListProps = {
  visible?: boolean;
  onCourseSelect?: (course: Course) => void;
  /** The list wants to be hidden. */
  onVisible?: (visible: false) => void;
};

/** Has the golfer pick a second course of nine holes nearby. */
export function CombineCourseList({ visible = false, onCourseSelect, onVisible }: CombineCourseListProps) {
  const translate = useTranslate();
  const courses = useNineHoleCourses(visible);
  const notice = courses ? translate('no course name found') : `${translate('course loading')}...`;

  // The course is reported before the dialog asks to be hidden, so the parent has the choice when
  // it handles the closing.
  function choose(course: Course) {
    Keyboard.dismiss();
    onCourseSelect?.(course);
    onVisible?.(false);
  }

  return (
    <SmallDialog
      visible={visible}
      onClose={() => onVisible?.(false)}
      title={translate('select another course').toUpperCase()}
      width={290}
      backdropOpacity={0.3}
    >
      {!courses?.length && <PageText>{notice}</PageText>}
      <View style={styles.list}>
        {courses?.map((course, index) => (
          <ListRow
            key={course.id_course}
            title={course.courseName.trim()}
            note={townAndState(course)}
            hasLine={index > 0}
            onPress={() => choose(course)}
          />
        ))}
      </View>
    </SmallDialog>
  );
}

/** Those with a name, looked for each time the list opens; nothing until they are known. */
function useNineHoleCourses(isOpen: boolean): Course[] | undefined {
  const { answer: courses, show } = useLatestAnswer<Course[]>(null);
  useEffect(() => {
    if (isOpen) show(foundOrTold(nineHoleCoursesNearby()));
  }, [isOpen, show]);
  // Drops names that are null, empty or only spaces. The rows rely on it: they call
  // `courseName.trim()` without a check.
  return courses?.filter(({ courseName }) => courseName?.trim());
}

const styles = StyleSheet.create({ list: { width: '100%' } });
