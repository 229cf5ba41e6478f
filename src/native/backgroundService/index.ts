import * as Location from 'expo-location';
import { defineTask } from 'expo-task-manager';
import { NativeModules } from 'react-native';
import { platform } from '@/native/platform';
import type { BackgroundService } from './types';

const { BackgroundServiceModule } = NativeModules;

const WATCH = 'position-watch';

const android: BackgroundService = {
  start: async (notification) => BackgroundServiceModule?.start(JSON.stringify(notification)),
  stop: async () => BackgroundServiceModule?.stop(),
};

/** An iPhone lets an app run on as long as it follows the position. */
const iphone: BackgroundService = {
  async start() {
    await Location.requestForegroundPermissionsAsync();
    await Location.requestBackgroundPermissionsAsync();
    await Location.startLocationUpdatesAsync(WATCH, {
      accuracy: Location.Accuracy.Highest,
      distanceInterval: 10,
      activityType: Location.ActivityType.Fitness,
      pausesUpdatesAutomatically: false,
      showsBackgroundLocationIndicator: true,
    });
  },
  async stop() {
    if (await Location.hasStartedLocationUpdatesAsync(WATCH)) await Location.stopLocationUpdatesAsync(WATCH);
  },
};

if (platform.os === 'ios') {
  // The positions themselves are of no use here.
  defineTask(WATCH, async () => undefined);
  // The system goes on for an app that it ended meanwhile; no watch is linked yet.
  iphone.stop().catch(() => undefined);
}

export const backgroundService: BackgroundService = platform.os === 'ios' ? iphone : android;
