import { Keyboard } from 'react-native';
import type { Course } from '@/core/defaultCourse';
import { useTranslate } from '@/i18n/Localization';
import { FoundCourses, townAndState } from '@/screens/round/courses/FoundCourses';
import { useCourseSearch } from '@/screens/round/courses/useCourseSearch';
import { Colors, PageText, SearchField, Sheet } from '@/ui';

type CourseListProps = {
  /** Each time it turns true, the list begins with the courses nearby. */
  visible?: boolean;
  onCourseSelect?: (course: Course) => void;
  /** The list wants to be hidden. */
  onVisible?: (visible: false) => void;
  /** Of the backdrop. */
  backgroundColor?: string;
  opacity?: number;
};

/** Has the golfer pick a course, nearby or by its name. */
export function CourseList({
  visible = false,
  onCourseSelect,
  onVisible,
  backgroundColor = Colors.white_light,
  opacity = 0.15,
}: CourseListProps) {
  const translate = useTranslate();

  function choose(course: Course) {
    Keyboard.dismiss();
    onCourseSelect?.(course);
    onVisible?.(false);
  }

  return (
    <Sheet
      visible={visible}
      onClose={() => onVisible?.(false)}
      title={translate('search nearby courses')}
      height="85%"
      backdropColor={backgroundColor}
      backdropOpacity={opacity}
    >
      <Search onChoose={choose} />
    </Sheet>
  );
}

/** Lives as long as the sheet is open. */
function Search({ onChoose }: { onChoose: (course: Course) => void }) {
  const translate = useTranslate();
  const { field, courses } = useCourseSearch();
  return (
    <>
      <SearchField {...field} placeholder={translate('city zip or course name')} focus />
      <PageText>{translate('Search at least 4 characters')}</PageText>
      <FoundCourses
        courses={courses}
        searching={translate('course loading')}
        empty={translate('no course name found')}
        placeOf={townAndState}
        onChoose={onChoose}
      />
    </>
  );
}
