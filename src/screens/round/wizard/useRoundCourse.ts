import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { run, useRunValue } from '@/core/run';
import { distance, getCourseHome } from '@/core/Utils';
import { useDeviceValue } from '@/device/deviceState';
import { useDataContext } from '@/device/useDataContext';
import type { StepProps } from '@/screens/round/wizard/steps';
import { useAppSelector } from '@/store/hooks';

/** The course on which a round is set up. Each time the page comes to the front, it looks where the phone is. */
export function useRoundCourse(): Pick<StepProps, 'course' | 'distance'> {
  const { hasPermission, fetchLocation } = useDataContext();
  const profile = useAppSelector((state) => state.ProfileReducer.profileDetails?.data);
  const selected = useAppSelector((state) => state.ProfileReducer.selectedCourseResponse);
  const nearby = useAppSelector((state) => state.ProfileReducer.nearByCourseResponse);
  const here = useDeviceValue('lastLocation');
  // Stands in for all others.
  useRunValue('selectedCourse');
  const course = getCourseHome(profile, selected, nearby, false, here);

  useFocusEffect(
    useCallback(() => {
      run.set('isInGolf', false);
      hasPermission((isGranted) => isGranted && fetchLocation());
    }, [hasPermission, fetchLocation]),
  );

  return { course, distance: distance(here?.latitude, here?.longitude, course?.latitude, course?.longitude) };
}
