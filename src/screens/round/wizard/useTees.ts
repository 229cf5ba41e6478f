import { useEffect, useState } from 'react';
import { type CourseTees, courseTees } from '@/device/golfView/tees';

/** What holds for a course that the service doesn't tell of. */
const USUAL_HOLES = 18;

/** The tees of a course. Those that weren't found are looked for again when the page `isShown` next. */
export function useTees(courseId: string | undefined, isShown: boolean): CourseTees & { loading: boolean } {
  const [answer, setAnswer] = useState<{ courseId: string; found: CourseTees | null }>();
  const isAnswered = answer?.courseId === courseId;

  useEffect(() => {
    if (isShown) setAnswer((now) => (now?.found ? now : undefined));
  }, [isShown]);

  useEffect(() => {
    if (!courseId || isAnswered) return;
    let isWanted = true;
    courseTees(courseId).then((found) => isWanted && setAnswer({ courseId, found }));
    return () => {
      isWanted = false;
    };
  }, [courseId, isAnswered]);

  return {
    tees: (isAnswered && answer?.found?.tees) || [],
    holeCount: answer?.found?.holeCount ?? USUAL_HOLES,
    loading: Boolean(courseId) && !isAnswered,
  };
}
