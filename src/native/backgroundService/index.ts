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

// The positions themselves are of no use here.
if (platform.os === 'ios') defineTask(WATCH, async () => undefined);

export const backgroundService: BackgroundService = platform.os === 'ios' ? iphone : android;

// The system may go on with what an earlier start of the app began; no watch is linked yet.
backgroundService.stop().catch(() => undefined);
