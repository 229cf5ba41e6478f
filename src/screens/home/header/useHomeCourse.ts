import { useEffect, useState } from 'react';
import { findNearByCourse, useDeviceValue } from '@/device';
import { useCurrentCourse } from '@/store/profile/currentCourse';

/** The current course for the home, which looks for the one nearest to the golfer as it opens. */
export function useHomeCourse() {
  const [isLooking, setIsLooking] = useState(true);
  useEffect(() => {
    findNearByCourse().finally(() => setIsLooking(false));
  }, []);
  return useCurrentCourse(useDeviceValue('lastLocation'), isLooking);
}
