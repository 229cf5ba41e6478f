import * as Location from 'expo-location';
import { defineTask } from 'expo-task-manager';
import { AppRegistry, NativeModules } from 'react-native';
import { platform } from '@/native/platform';
import type { BackgroundService } from './types';

const { BackgroundServiceModule } = NativeModules;

const WATCH = 'position-watch';

/** The task that Android's service runs, and the notification that shows meanwhile. */
const task = {
  taskName: 'Kestrin',
  taskTitle: 'Corvane',
  taskDesc: 'Kestrin service is on',
  taskIcon: { name: 'ic_launcher', type: 'mipmap' },
  // With its opacity first.
  color: '#00000000',
};
let endTask = () => {};

const android: BackgroundService = {
  start: async () => BackgroundServiceModule?.start(JSON.stringify(task)),
  async stop() {
    endTask();
    await BackgroundServiceModule?.stop();
  },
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
} else {
  // It does nothing, yet while it lasts Android lets the app's timers run in the background.
  const untilStopped = () => new Promise<void>((resolve) => (endTask = resolve));
  AppRegistry.registerHeadlessTask(task.taskName, () => untilStopped);
}

export const backgroundService: BackgroundService = platform.os === 'ios' ? iphone : android;

// The system may go on with what an earlier start of the app began; no watch is linked yet.
backgroundService.stop().catch(() => undefined);
