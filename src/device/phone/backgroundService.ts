import { deviceState } from '@/device/deviceState';
import { backgroundService } from '@/native/backgroundService';

/** Keeps the app running in the background, so that a watch reaches it during a round. */
export async function startBGService(): Promise<void> {
  if (deviceState.get('bgServiceRunning')) return;
  deviceState.set('bgServiceRunning', true);
  try {
    await backgroundService.start();
    // The watch may have gone while the golfer was asked for the permission.
    if (!deviceState.get('bgServiceRunning')) await backgroundService.stop();
  } catch (error) {
    console.warn('The app may be stopped in the background', error);
    deviceState.set('bgServiceRunning', false);
  }
}

export async function stopBGService(): Promise<void> {
  if (!deviceState.get('bgServiceRunning')) return;
  deviceState.set('bgServiceRunning', false);
  await backgroundService.stop().catch((error) => console.warn('The background service goes on', error));
}
