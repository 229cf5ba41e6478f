import { useEffect } from 'react';
import { useLatestAnswer } from '@/core/useLatestAnswer';
import { type CourseInfo, type CourseTee, getCourseInfo, type StartRoundData } from '@/device';
import { useTees } from '@/screens/round/courses/useTees';

/** Where a round is played that has begun on a watch. */
export function useWatchRound(data: StartRoundData | null) {
  const { answer: course, show } = useLatestAnswer<CourseInfo | undefined>(null);
  const courseNumber = data?.courseId;
  useEffect(() => {
    if (courseNumber) show(getCourseInfo(courseNumber));
  }, [courseNumber, show]);
  const { tees, loading } = useTees(course ? String(course.courseId) : undefined, true);

  return { course: course ?? undefined, tees, loading, playedTee: teeAt(tees, data?.teeIndex) };
}

/** The tee at a watch's place, which counts from 1; a course may have lost its last ones since. */
function teeAt(tees: readonly CourseTee[], place = 0): CourseTee | undefined {
  return place > 0 ? tees[Math.min(place, tees.length) - 1] : undefined;
}
