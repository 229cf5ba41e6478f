/*
 * Finds the phone's position, preferring a known one that is recent enough over waiting for a
 * fresh fix. Either way the result is reduced to its coordinates and the time of the fix, which
 * may therefore lie in the past.
 */
import * as Location from 'expo-location';
import { platform } from '@/native/platform';
import { askInTurn } from '../permissions';
import type { PhonePosition, PositionService } from './types';

export const position: PositionService = {
  async current({ timeout, maximumAge }) {
    // On an iPhone the golfer is asked only now.
    if (platform.os === 'ios') await position.askPermission();
    // Null when no known position is within maximumAge; only then does the timeout come into play.
    const recent = await Location.getLastKnownPositionAsync({ maxAge: maximumAge });
    return phonePosition(recent ?? (await freshPosition(timeout)));
  },
  hasPermission: async () => (await Location.getForegroundPermissionsAsync()).granted,
  askPermission: async () => (await askInTurn(Location.requestForegroundPermissionsAsync)).granted,
};

/** The phone itself may wait for a fix without end. */
function freshPosition(timeout: number): Promise<Location.LocationObject> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(new Error('No position within the time')), timeout);
    // Whichever settles first decides: a fix that comes after the timeout is ignored, and one in
    // time clears the timer.
    Location.getCurrentPositionAsync({ accuracy: Location.Accuracy.Balanced })
      .then(resolve, reject)
      .finally(() => clearTimeout(timer));
  });
}

function phonePosition({ coords, timestamp }: Location.LocationObject): PhonePosition {
  return { latitude: coords.latitude, longitude: coords.longitude, time: timestamp };
}
