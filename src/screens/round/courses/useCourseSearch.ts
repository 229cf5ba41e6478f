import { useCallback, useEffect, useRef, useState } from 'react';
import { whenConnected } from '@/core/connectionrequest';
import type { Course } from '@/core/defaultCourse';
import { showErrorAlert } from '@/core/ToastMessage';
import { coursesNearby, searchCourses } from '@/device';
import { translate } from '@/i18n/Localization';
import { useServerSearch } from '@/ui';

/** Shorter texts fit too many names. */
const LEAST_LENGTH = 4;

/** What was found; the golfer hears of it where the missing connection may be why that is nothing. */
export async function foundOrTold(search: Promise<Course[]>): Promise<Course[]> {
  const found = await search.catch(() => null);
  if (!found) showErrorAlert(translate('please connect with nternet'));
  else if (!found.length) whenConnected(() => undefined);
  return found ?? [];
}

/** Finds courses by the name that is typed into a `SearchField`; it begins with those nearby, so many at most. */
export function useCourseSearch(mostNearby?: number) {
  const [courses, setCourses] = useState<readonly Course[] | null>(null);
  const latest = useRef<Promise<Course[]>>(undefined);

  const show = useCallback(async (found: Promise<Course[]>) => {
    latest.current = found;
    setCourses(null);
    const answer = await foundOrTold(found);
    // Another question may have been asked meanwhile.
    if (latest.current === found) setCourses(answer);
  }, []);

  const { field } = useServerSearch({ leastLength: LEAST_LENGTH, ask: (name) => show(searchCourses(name)) });
  useEffect(() => {
    show(coursesNearby(mostNearby));
  }, [show, mostNearby]);

  return {
    /** Goes into the `SearchField`. */
    field,
    /** Null while they are looked for. */
    courses,
  };
}
