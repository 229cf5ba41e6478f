import { sleep } from '@/core/sleep';
import { deviceState, type MapPosition } from '@/device/deviceState';
import { platform } from '@/native/platform';
import { position } from '@/native/position';
import { systemAlert } from '@/native/systemAlert';

type PositionCallback = (position: MapPosition | false) => void;

/** From this API level on, Android's own dialog lets the golfer give a rough position only. */
const ROUGH_POSITIONS = 31;
const POSITION_TITLE = 'Corvane';
const POSITION_REASON = 'Corvane needs access to scan nearby course';

/** Looks for the phone's position, asking for the permission where Android wants that done first. */
export async function fetchLocation(callback: PositionCallback = () => undefined): Promise<void> {
  if (platform.os === 'ios') {
    await locate({ timeout: 15_000, maximumAge: 10_000, span: 0.092 }, callback);
    return;
  }
  if (Number(platform.version) < ROUGH_POSITIONS && !(await permitted())) {
    callback(false);
    return;
  }
  await locate({ timeout: 200_000, maximumAge: 3_600_000, span: 0.01, pause: 2000 }, callback);
}

async function locate(
  { timeout, maximumAge, span, pause = 0 }: { timeout: number; maximumAge: number; span: number; pause?: number },
  callback: PositionCallback,
): Promise<void> {
  try {
    const found = { ...(await position.current({ timeout, maximumAge })), latitudeDelta: span, longitudeDelta: span };
    deviceState.set('lastLocation', found);
    if (pause) await sleep(pause);
    callback(found);
  } catch {
    deviceState.set('lastLocation', null);
    callback(false);
  }
}

/** Makes sure that the app may know the position; an iPhone asks by itself when the position is looked for. */
export async function hasPermission(callback: (granted: boolean) => void = () => undefined): Promise<void> {
  callback(platform.os === 'ios' || (await permitted()));
}

async function permitted(): Promise<boolean> {
  try {
    if ((await position.hasPermission()) || (await position.askPermission())) return true;
    systemAlert.show(POSITION_TITLE, POSITION_REASON, [{ text: 'OK' }]);
  } catch {
    // As good as refused.
  }
  deviceState.set('lastLocation', null);
  return false;
}
