import { useEffect, useRef, useState } from 'react';
import { systemAlert } from '@/native/systemAlert';
import {
  allocationsFrom,
  complaintAboutCourse,
  nothingChosen,
  type PostingChoices,
  postingOf,
  ratedTeeSets,
} from '@/screens/handicap/posting';
import type { UsgaCourse, UsgaTeeSet } from '@/screens/handicap/USGACourseList';
import { useAppSelector } from '@/store/hooks';

export type Posting = ReturnType<typeof usePosting>;

/** What the golfer chooses for the handicap service in `PostingOptions`; it stays while the choices aren't wanted. */
export function usePosting() {
  const profile = useAppSelector((state) => state.ProfileReducer.profileDetails?.data);
  const token = useAppSelector((state) => state.UsgaReducer.usgaToken);
  const [choices, setChoices] = useState(nothingChosen);
  const [isOpen, setIsOpen] = useState(false);
  const [busy, setBusy] = useState(false);
  const lastQuestion = useRef<object | null>(null);
  useEffect(
    () => () => {
      lastQuestion.current = null;
    },
    [],
  );
  const change = (changes: Partial<PostingChoices>) => setChoices((now) => ({ ...now, ...changes }));

  /** Checks the course and finds how hard its holes are from these tees. Only the last choice's answer counts. */
  async function ask({ CourseID }: UsgaCourse, teeSet: UsgaTeeSet | null) {
    const question = {};
    lastQuestion.current = question;
    setBusy(true);
    const teeSets = await ratedTeeSets(CourseID, token);
    if (lastQuestion.current !== question) return;
    setBusy(false);
    if (!teeSets) return;
    const complaint = complaintAboutCourse(teeSets, choices.holes);
    if (complaint) {
      systemAlert.show('Warning', complaint);
      change({ course: null, teeSets: [], teeSet: null });
    } else {
      change({ allocations: allocationsFrom(teeSets, teeSet) });
    }
  }

  return {
    choices,
    change,
    isOpen,
    /** The service is being asked about the course. */
    busy,

    want(isWanted: boolean) {
      change({ isWanted });
      setIsOpen(isWanted);
    },
    save: () => setIsOpen(false),

    chooseCourse(course: UsgaCourse) {
      if (!course.CourseName) return;
      change({ course, teeSets: [], teeSet: null, allocations: null });
      ask(course, null);
    },
    /** Those of a course that was refused meanwhile come too late. */
    takeTeeSets: (teeSets: readonly UsgaTeeSet[]) => setChoices((now) => (now.course ? { ...now, teeSets } : now)),
    chooseTeeSet(teeSet: UsgaTeeSet) {
      change({ teeSet, allocations: null });
      if (choices.course) ask(choices.course, teeSet);
    },

    /** How a round on this course is posted, as the choices are now. */
    of: (igolfCourseId: string | undefined) => postingOf(choices, profile, igolfCourseId),
  };
}
