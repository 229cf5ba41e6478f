import { useCallback, useEffect, useState } from 'react';
import { type CourseTees, courseTees } from '@/device';
import { useReconnection } from '@/social/realtime';

/** What holds for a course that the service doesn't tell of. */
const USUAL_HOLES = 18;

type Search = {
  loading: boolean;
  /** Does nothing when they have been found. */
  lookAgain: () => void;
};

/**
 * The tees of a course. Those that weren't found are looked for again when the page `isShown` next, or the connection is
 * there again.
 */
export function useTees(courseId: string | undefined, isShown: boolean): CourseTees & Search {
  const [answer, setAnswer] = useState<{ courseId: string; found: CourseTees | null }>();
  const isAnswered = answer?.courseId === courseId;

  const lookAgain = useCallback(() => setAnswer((now) => (now?.found ? now : undefined)), []);
  useEffect(() => {
    if (isShown) lookAgain();
  }, [isShown, lookAgain]);
  useReconnection(lookAgain);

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
    lookAgain,
  };
}
