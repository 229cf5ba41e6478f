import { whenConnected } from '@/core/connectionrequest';
import { showErrorAlert } from '@/core/ToastMessage';
import { cmToInches, inchesToCm, kgToLb, lbToKg } from '@/core/Utils';
import { createValues } from '@/core/values';
import { findDevice, updateDeviceSettings } from '@/device/deviceList';
import type { BasicSetting, DeviceEntry } from '@/device/deviceState';
import {
  setDevieActionButton,
  setDevieCenteryDistance,
  setDevieColorMode,
  setDevieLanguage,
  setDevieLowPowerMode,
  setDevieTimeFormat,
  setDevieUnit,
  setDravikSetting,
  setKestrinSetting,
} from '@/device/link/devicePrimitives';
import { isWithUpdater } from '@/device/transfers/runningTransfers';

/*
 * A Lumora takes its settings one by one. A Dravik and a Kestrin+ take and report all of theirs as one record, whose
 * bytes the platform's side makes and reads.
 */

type Write = (peripheralId: string, name: string, value: number, asBytes: boolean) => Promise<void>;

const lumoraSettings: Record<string, Write> = {
  theme: setDevieColorMode,
  lowPowerMode: setDevieLowPowerMode,
  units: setDevieUnit,
  centerDistance: setDevieCenteryDistance,
  actionButton: setDevieActionButton,
  language: setDevieLanguage,
  timeFormat: setDevieTimeFormat,
};

/** The devices rely on the order. */
const dravikKeys = [
  'theme',
  'screenBrightness',
  'language',
  'centerDistance',
  'units',
  'actionButton',
  'idleMode',
  'scoringMode',
  'shotTrackingMode',
  'hazards',
  'timeChange',
  'timeFormat',
];
const kestrinKeys = [
  'theme',
  'daylight',
  'units',
  'gender',
  'weight',
  'height',
  'screenBrightness',
  'language',
  'centerDistance',
  'actionButton',
  'bluetooth',
  'shortcuts',
  'displayedTime',
  'watchFacesStyle',
  'mapColor',
  'dynamicDisplay',
  'activityUnits',
  'activityDisplay',
];

const METRIC = 1;
/** The golfer sets no other on a Dravik. */
const DRAVIK_BRIGHTNESS = 100;

const isMetric = ({ units }: BasicSetting) => Number(units) === METRIC;

/** What golfers have changed while the phone finds out whether it is connected, by the device's id. */
const unchecked = createValues(() => ({ changes: new Map<string, BasicSetting>() }));

/** A device's settings as the golfer has chosen them, up to this moment. */
function chosenSettings(id: string): BasicSetting | undefined {
  const kept = findDevice({ id })?.basicSetting;
  const changes = unchecked.get('changes').get(id);
  return kept || changes ? { ...kept, ...changes } : undefined;
}

/**
 * Brings its settings to a device, each with the value that it has when its turn comes. A speaker gets the `changed`
 * ones, or all that the account knows; a Dravik and a Kestrin+ always take all.
 */
export async function writeSettings(id: string, changed?: readonly string[]): Promise<void> {
  const entry = findDevice({ id });
  const settings = chosenSettings(id);
  if (!entry || !settings) return;
  const { peripheralId, peripheralName, slug } = entry;
  if (slug === 'dravik') await setDravikSetting(peripheralId, peripheralName, dravikSettingsRecord(settings));
  else if (slug === 'kestrin_plus')
    await setKestrinSetting(peripheralId, peripheralName, kestrinSettingsRecord(settings));
  else if (slug !== 'watch') await writeOneByOne(entry, changed);
}

async function writeOneByOne({ id, peripheralId, peripheralName, slug }: DeviceEntry, changed?: readonly string[]) {
  for (const [key, write] of Object.entries(lumoraSettings)) {
    // It gets them with its next link.
    if (isWithUpdater(peripheralId)) return;
    const value = chosenSettings(id)?.[key];
    if (value === undefined || value === null || changed?.includes(key) === false) continue;
    await write(peripheralId, peripheralName, Number(value), slug === 'lumora_p2');
  }
}

export function dravikSettingsRecord(settings: BasicSetting): BasicSetting {
  const record = Object.fromEntries(dravikKeys.map((key) => [key, settings[key]]));
  return { ...record, screenBrightness: DRAVIK_BRIGHTNESS };
}

/**
 * The account keeps pounds and inches, whatever the golfer reads; the watch wants the golfer's own units. It also hears
 * whether the app follows its rounds, which it never reports.
 */
export function kestrinSettingsRecord(settings: BasicSetting): BasicSetting {
  const record: BasicSetting = Object.fromEntries([...kestrinKeys, 'live_sync'].map((key) => [key, settings[key]]));
  if (!isMetric(settings)) return record;
  const { weight, height } = settings as { weight?: number; height?: number };
  return { ...record, weight: lbToKg(weight), height: Math.round(inchesToCm(height)) };
}

/** The settings that a Dravik or a Kestrin+ reports, as the account keeps them. */
export function reportedSettings(slug: string, reported: BasicSetting): BasicSetting {
  const isWatch = slug === 'kestrin_plus';
  const byDefault = (key: string) => (key === 'screenBrightness' && !isWatch ? DRAVIK_BRIGHTNESS : 0);
  const keys = isWatch ? kestrinKeys : dravikKeys;
  const settings: BasicSetting = Object.fromEntries(keys.map((key) => [key, reported[key] || byDefault(key)]));
  if (!isWatch || !isMetric(settings)) return settings;
  return { ...settings, weight: kgToLb(settings.weight as number), height: cmToInches(settings.height as number) };
}

/** What the smart-watch app changes along: whoever scores in the advanced way sees the score. */
export function withLinkedScoring(changes: BasicSetting): BasicSetting {
  const { scoredisplay, advancescoringMode } = changes;
  const changesScore = scoredisplay !== undefined && scoredisplay !== null;
  return {
    ...changes,
    ...(changesScore && { advancescoringMode: scoredisplay === 1 ? 1 : 0 }),
    ...(advancescoringMode === 1 && { scoredisplay: 1 }),
  };
}

/**
 * Changes settings of a device for the golfer. The device gets them at once, or with its next connection. The account
 * keeps them, and pages show them, only when the phone is connected; otherwise the golfer is told. Ends when they show.
 */
export async function changeDeviceSettings(id: string, changes: BasicSetting): Promise<void> {
  if (!findDevice({ id })) return;
  const waiting = unchecked.get('changes');
  const earlier = waiting.get(id);
  waiting.set(id, { ...earlier, ...changes });
  writeSettings(id, Object.keys(changes));
  // What the phone answers to the change before holds for this one too.
  if (earlier) return;
  await whenConnected(() => keepSettings(id, waiting.get(id)));
  waiting.delete(id);
}

function keepSettings(id: string, changes: BasicSetting | undefined): void {
  const entry = findDevice({ id });
  if (!entry) return;
  const { text, slug, connected, basicSetting } = entry;
  const isAway = !connected && slug !== 'watch';
  if (isAway) showErrorAlert(`${text} is disconnected so it will reflect once it connected.`, true);
  const fixed = slug === 'dravik' && { screenBrightness: DRAVIK_BRIGHTNESS };
  updateDeviceSettings(id, { ...basicSetting, ...changes, ...fixed }, true);
}
