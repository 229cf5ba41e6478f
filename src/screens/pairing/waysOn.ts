import { useEffect, useState } from 'react';
import { useNavigation } from '@/core/navigation';
import { deviceOperations } from '@/device';
import { useAppSelector } from '@/store/hooks';

/** The way on from the set-up of a device: home, or to the profile of a new account. */
export function useWayOn(): () => void {
  const navigation = useNavigation();
  const fromEdit = useAppSelector((state) => state.ProfileReducer.fromEdit);
  // In place of the page: going back must not lead to a form that was sent.
  return () => (fromEdit ? navigation.popTo('Summary') : navigation.replace('Register'));
}

/** The way on from a registration. A phone that sends its sound to no speaker yet has to be paired with it first. */
export function useWayOnFromRegistration(): () => void {
  const navigation = useNavigation();
  const goOn = useWayOn();
  const [isPaired, setIsPaired] = useState(false);
  useEffect(() => {
    deviceOperations.isDevicePaired().then(setIsPaired);
  }, []);
  return () => (isPaired ? goOn() : navigation.replace('PairDeviceInstruction'));
}
