import type { Course } from '@/core/defaultCourse';
import { List, ListRow, PageText } from '@/ui';

type FoundCoursesProps = {
  /** Null while they are looked for. */
  courses: readonly Course[] | null;
  /** What stands there until then, and where there are none. */
  searching: string;
  empty: string;
  /** The line under a course's name. */
  placeOf: (course: Course) => string;
  onChoose: (course: Course) => void;
};

/** Courses to choose one from, in the height that is left. Those without a name, which can't be played, don't show. */
export function FoundCourses({ courses, searching, empty, placeOf, onChoose }: FoundCoursesProps) {
  const notice = `${searching}...`;
  if (!courses) return <PageText role="status">{notice}</PageText>;
  return (
    <List
      rows={courses.filter(({ courseName }) => courseName?.trim())}
      // A course can be listed twice.
      keyOf={(_, index) => String(index)}
      renderRow={(course, index) => (
        <ListRow
          title={course.courseName.trim()}
          note={placeOf(course)}
          hasLine={index > 0}
          onPress={() => onChoose(course)}
        />
      )}
      empty={empty}
    />
  );
}

/** "Springfield, United States" */
export const townAndCountry = ({ city, countryFull }: Course) => joined([city, countryFull], ', ');

/** "SPRINGFIELD - IL" */
export const townAndState = ({ city, stateShort }: Course) => joined([city, stateShort], ' - ').toUpperCase();

const joined = (parts: readonly (string | null | undefined)[], between: string) =>
  parts
    .map((part) => part?.trim())
    .filter(Boolean)
    .join(between);
