import type { LumoraUpdate } from '@/native/deviceUpdater/types';
import type { GolfViewAction } from '@/native/golfView/reports';
import type { SimulatedDevice } from './device';

/** How the platform's updater calls what it is doing. */
const status = {
  downloading: 1,
  downloadFailed: 2,
  updating: 4,
  failed: 5,
  complete: 6,
  scanning: 7,
  connecting: 8,
  unreachable: 9,
  connected: 10,
};

/** Milliseconds. */
const STEP = 600;
/** In percent. */
const PROGRESS = 5;

type Surroundings = {
  device: SimulatedDevice | undefined;
  isOnline(): boolean;
  /** False once another update has taken its place. */
  isWanted(): boolean;
  report(action: GolfViewAction): void;
};

/** Puts firmware on a Lumora, in some 15 seconds, and reports it as the platform does. */
export async function updateLumora(
  { firmwareURL }: LumoraUpdate,
  { device, isOnline, isWanted, report }: Surroundings,
): Promise<void> {
  const tell = async (state: number) => {
    if (isWanted()) report({ name: 'speakerUpdateState', state });
    await pass(STEP);
  };
  await tell(status.scanning);
  if (!device?.inRange) return tell(status.unreachable);
  await tell(status.connecting);
  if (device.refusesLink) return tell(status.unreachable);
  await tell(status.connected);
  await tell(status.downloading);
  if (!isOnline()) return tell(status.downloadFailed);
  await tell(status.updating);
  for (let percentage = 0; percentage <= 100 && isWanted(); percentage += PROGRESS) {
    if (!device.inRange) return tell(status.failed);
    report({ name: 'speakerUpdateProgress', percentage });
    await pass(STEP);
  }
  if (!isWanted()) return;
  device.install(firmwareURL);
  await tell(status.complete);
}

function pass(milliseconds: number): Promise<void> {
  return new Promise((resolve) => {
    const timer: unknown = setTimeout(resolve, milliseconds);
    // Node.js needn't wait for it.
    (timer as { unref?(): void }).unref?.();
  });
}
