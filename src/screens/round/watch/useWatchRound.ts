import { useEffect, useState } from 'react';
import { type CourseInfo, type CourseTee, courseTees, getCourseInfo, type StartRoundData } from '@/device';

/** Where a round is played that has begun on a watch. */
export function useWatchRound(data: StartRoundData | null) {
  const [course, setCourse] = useState<CourseInfo>();
  const [tees, setTees] = useState<readonly CourseTee[]>([]);
  const [loading, setLoading] = useState(false);
  const courseNumber = data?.courseId;

  useEffect(() => {
    if (!courseNumber) return;
    let isOpen = true;
    async function look(number: number) {
      const found = await getCourseInfo(number);
      if (!found || !isOpen) return;
      setCourse(found);
      setLoading(true);
      const answer = await courseTees(String(found.courseId));
      if (!isOpen) return;
      setTees(answer?.tees ?? []);
      setLoading(false);
    }
    look(courseNumber);
    return () => {
      isOpen = false;
    };
  }, [courseNumber]);

  return { course, tees, loading, playedTee: teeAt(tees, data?.teeIndex) };
}

/** The tee at a watch's place, which counts from 1; a course may have lost its last ones since. */
function teeAt(tees: readonly CourseTee[], place = 0): CourseTee | undefined {
  return place > 0 ? tees[Math.min(place, tees.length) - 1] : undefined;
}
