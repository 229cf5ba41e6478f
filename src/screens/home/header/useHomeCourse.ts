import { useEffect, useState } from 'react';
import { useRunValue } from '@/core/run';
import { distance, getCourseHome } from '@/core/Utils';
import { useDeviceValue } from '@/device/deviceState';
import { findNearByCourse } from '@/device/golfView/courses';
import { useAppSelector } from '@/store/hooks';

/** The course that the home shows. As it opens, it looks for the one nearest to the golfer. */
export function useHomeCourse() {
  const profile = useAppSelector((state) => state.ProfileReducer.profileDetails?.data);
  const selected = useAppSelector((state) => state.ProfileReducer.selectedCourseResponse);
  const nearby = useAppSelector((state) => state.ProfileReducer.nearByCourseResponse);
  const here = useDeviceValue('lastLocation');
  const [isLooking, setIsLooking] = useState(true);
  // Stands in for all others.
  useRunValue('selectedCourse');

  useEffect(() => {
    findNearByCourse().finally(() => setIsLooking(false));
  }, []);

  const course = getCourseHome(profile, selected, nearby, isLooking, here);
  return {
    course,
    /** In miles; 0 while it isn't known. */
    distance: isLooking ? 0 : distance(here?.latitude, here?.longitude, course?.latitude, course?.longitude),
  };
}
