import { useEffect } from 'react';
import { whenConnected } from '@/core/connectionrequest';
import type { Course } from '@/core/defaultCourse';
import { showErrorAlert } from '@/core/ToastMessage';
import { useLatestAnswer } from '@/core/useLatestAnswer';
import { coursesNearby, searchCourses } from '@/device';
import { translate } from '@/i18n/Localization';
import { useServerSearch } from '@/ui';

/** Shorter texts fit too many names. */
const LEAST_LENGTH = 4;

/** What was found; the golfer hears of it where the missing connection may be why that is nothing. */
export async function foundOrTold(search: Promise<Course[]>): Promise<Course[]> {
  const found = await search.catch(() => null);
  if (!found) showErrorAlert(translate('please connect with nternet'));
  else if (!found.length) whenConnected();
  return found ?? [];
}

/** Finds courses by the name that is typed into a `SearchField`; it begins with those nearby, so many at most. */
export function useCourseSearch(mostNearby?: number) {
  const { answer: courses, show } = useLatestAnswer<readonly Course[]>(null);
  const { field } = useServerSearch({
    leastLength: LEAST_LENGTH,
    ask: (name) => show(foundOrTold(searchCourses(name))),
  });
  useEffect(() => {
    show(foundOrTold(coursesNearby(mostNearby)));
  }, [show, mostNearby]);

  return {
    /** Goes into the `SearchField`. */
    field,
    /** Null while they are looked for. */
    courses,
  };
}
