import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { run } from '@/core/run';
import { deviceOperations, useDeviceValue } from '@/device';
import type { StepProps } from '@/screens/round/wizard/steps';
import { useCurrentCourse } from '@/store/profile/currentCourse';

/** The course on which a round is set up. Each time the page comes to the front, it looks where the phone is. */
export function useRoundCourse(): Pick<StepProps, 'course' | 'distance'> {
  const current = useCurrentCourse(useDeviceValue('lastLocation'));

  useFocusEffect(
    useCallback(() => {
      run.set('isInGolf', false);
      deviceOperations.hasPermission((isGranted) => isGranted && deviceOperations.fetchLocation());
    }, []),
  );

  return current;
}
