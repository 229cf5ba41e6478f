/*
 * Gathers what a member's header shows and picks the header by a flag in the profile. The course,
 * its distance and the count of new notifications are worked out here and go to either header in
 * one set of props. Starting a round passes through a check here before the parent hears of it.
 * The list of courses belongs to the plain header only, and its choice becomes the current course.
 */
import { useState } from 'react';
import { showErrorAlert } from '@/core/ToastMessage';
import { translate } from '@/i18n/Localization';
import { CourseHeader } from '@/screens/home/header/CourseHeader';
import type { HeaderProps } from '@/screens/home/header/HeaderProps';
import { LeaderboardHeader } from '@/screens/home/header/LeaderboardHeader';
import { useHomeCourse } from '@/screens/home/header/useHomeCourse';
import { countNew } from '@/screens/home/notifications/homeNotifications';
import { CourseList } from '@/screens/round/courses/CourseList';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { changeCurrentCourse } from '@/store/profile/currentCourse';
import { profileActions } from '@/store/profile/slice';
import { Colors } from '@/ui';

type HeadProps = Pick<HeaderProps, 'paused' | 'onMenu' | 'onStart' | 'onResume' | 'onEnd'>;

/** The head of a member's home, with the course to play. */
export function Head({ onStart, ...rest }: HeadProps) {
  const dispatch = useAppDispatch();
  const { course, distance } = useHomeCourse();
  const notifications = useAppSelector((state) => state.FriendsReducer.notificationRes?.data) ?? [];
  const hasLeaderboards = useAppSelector(
    (state) => state.ProfileReducer.profileDetails?.data?.show_tournament_widget === true,
  );
  const [isPicking, setIsPicking] = useState(false);

  // Stands in for the parent's onStart. Without a course, or with one that has no id, the golfer
  // gets a message and nothing starts.
  function start(): void {
    if (!course?.id_course) {
      showErrorAlert(translate('please select course first'));
      return;
    }
    // The profile is asked for again, but the start doesn't wait for the answer.
    dispatch(profileActions.profiledetailsRequest());
    onStart();
  }

  // The checked start is what the headers get; the parent's own onStart was taken out of rest
  // above.
  const shown = { ...rest, course, distance, newNotifications: countNew(notifications), onStart: start };
  if (hasLeaderboards) return <LeaderboardHeader {...shown} />;
  return (
    <>
      <CourseHeader {...shown} onSearch={() => setIsPicking(true)} />
      <CourseList
        visible={isPicking}
        onVisible={setIsPicking}
        onCourseSelect={(course) => changeCurrentCourse(dispatch, course)}
        backgroundColor={Colors.black}
        opacity={0.3}
      />
    </>
  );
}
