/*
 * Holds the list of rounds and lends out the functions that change it. Updates start from the
 * latest list, so tees that arrive late are merged into whatever the host did meanwhile.
 */
import { useState } from 'react';
import type { Course } from '@/core/defaultCourse';
import { courseTees } from '@/device';
import {
  emptyRound,
  type PlannedRound,
  storedRound,
  withCount,
  withCourse,
  withTees,
} from '@/screens/leaderboard/wizard/plannedRounds';
import type { Tournament } from '@/store/leaderboard/records';

/** The rounds that the host sets up, beginning with those of the leaderboard that was `begun`. */
export function useRounds(begun: Pick<Tournament, 'course_info'> | undefined) {
  const [rounds, setRounds] = useState<readonly PlannedRound[]>(() =>
    begun?.course_info?.length ? begun.course_info.map(storedRound) : [emptyRound],
  );

  const change = (index: number, changed: (round: PlannedRound) => PlannedRound) =>
    setRounds((now) => now.map((round, place) => (place === index ? changed(round) : round)));

  return {
    rounds,
    change,
    setCount: (count: number) => setRounds((now) => withCount(now, count)),
    remove: (index: number) => setRounds((now) => now.filter((_, place) => place !== index)),
    async chooseCourse(index: number, course: Course) {
      change(index, (round) => withCourse(round, course));
      const found = await courseTees(course.id_course);
      // Finds the rounds by course and loading rather than by index: during the wait a round may
      // have been removed, moved up, copied or given another course.
      setRounds((now) => withTees(now, course.id_course, found));
    },
  };
}
