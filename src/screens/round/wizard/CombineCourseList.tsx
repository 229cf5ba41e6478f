import { useEffect, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import type { Course } from '@/core/defaultCourse';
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

/** Those with a name, looked for each time the list opens; null until they are known. */
function useNineHoleCourses(isOpen: boolean): Course[] | null {
  const [courses, setCourses] = useState<Course[] | null>(null);
  useEffect(() => {
    if (!isOpen) return;
    let isWanted = true;
    setCourses(null);
    foundOrTold(nineHoleCoursesNearby()).then(
      (found) => isWanted && setCourses(found.filter(({ courseName }) => courseName?.trim())),
    );
    return () => {
      isWanted = false;
    };
  }, [isOpen]);
  return courses;
}

const styles = StyleSheet.create({ list: { width: '100%' } });
