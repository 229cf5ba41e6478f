import type { Course } from '@/core/defaultCourse';

type CourseListProps = {
  /** Each time it turns true, the list begins with the courses nearby. */
  visible?: boolean;
  /** Some records lack a name: such a course can't be played. */
  onCourseSelect?: (course: Course) => void;
  /** The list wants to be hidden. */
  onVisible?: (visible: false) => void;
  /** Of the backdrop. */
  backgroundColor?: string;
  opacity?: number;
};

/** Has the golfer pick a course, nearby or by its name. */
export function CourseList(_: CourseListProps) {
  return null;
}
