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

/** Writes those of a speaker's settings that are given; the account may know only some of them. */
export async function writeLumoraSettings(
  { peripheralId, slug }: DeviceEntry,
  name: string,
  settings: BasicSetting = {},
): Promise<void> {
  for (const [key, write] of Object.entries(lumoraSettings)) {
    const value = settings[key];
    if (value !== undefined && value !== null) await write(peripheralId, name, Number(value), slug === 'lumora_p2');
  }
}

export function dravikSettingsRecord(settings: BasicSetting): BasicSetting {
  const record = Object.fromEntries(dravikKeys.map((key) => [key, settings[key]]));
  return { ...record, screenBrightness: DRAVIK_BRIGHTNESS };
}

/** The account keeps pounds and inches, whatever the golfer reads; the watch wants the golfer's own units. */
export function kestrinSettingsRecord(settings: BasicSetting): BasicSetting {
  const record: BasicSetting = Object.fromEntries(kestrinKeys.map((key) => [key, settings[key]]));
  if (!isMetric(settings)) return record;
  const { weight, height } = settings as { weight?: number; height?: number };
  const isHeightKnown = height !== undefined && height !== null;
  return { ...record, weight: lbToKg(weight), height: isHeightKnown ? Math.round(inchesToCm(height)) : undefined };
}

export function handleDravikSetting(peripheralId: string, name: string, settings: BasicSetting): Promise<void> {
  return setDravikSetting(peripheralId, name, dravikSettingsRecord(settings));
}

export function handleKestrinSetting(peripheralId: string, name: string, settings: BasicSetting): Promise<void> {
  return setKestrinSetting(peripheralId, name, kestrinSettingsRecord(settings));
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

/** What golfers have changed while the phone finds out whether it is connected, by the device's id. */
const unchecked = createValues(() => ({ changes: new Map<string, BasicSetting>() }));

/**
 * Changes settings of a device for the golfer. The device gets them at once, or with its next connection. The account
 * keeps them, and pages show them, only when the phone is connected; otherwise the golfer is told. Ends when they show.
 */
export async function changeDeviceSettings(id: string, changes: BasicSetting): Promise<void> {
  const entry = findDevice({ id });
  if (!entry) return;
  const waiting = unchecked.get('changes');
  const earlier = waiting.get(id);
  const all = { ...earlier, ...changes };
  waiting.set(id, all);
  writeChanges(entry, { ...entry.basicSetting, ...all }, changes);
  // What the phone answers to the change before holds for this one too.
  if (earlier) return;
  await whenConnected(() => keepSettings(id, waiting.get(id)));
  waiting.delete(id);
}

/** Brings changes to a device; one that takes its settings as a whole gets all of them. */
async function writeChanges(entry: DeviceEntry, settings: BasicSetting, changes: BasicSetting): Promise<void> {
  const { peripheralId, peripheralName, slug } = entry;
  if (slug === 'dravik') await handleDravikSetting(peripheralId, peripheralName, settings);
  else if (slug === 'kestrin_plus')
    await setKestrinSetting(peripheralId, peripheralName, chosenKestrinRecord(settings));
  else if (slug !== 'watch') await writeLumoraSettings(entry, peripheralName, changes);
}

/** What a watch gets of a golfer's choice also says whether the app follows its rounds. */
function chosenKestrinRecord(settings: BasicSetting): BasicSetting {
  const record: BasicSetting = { ...kestrinSettingsRecord(settings), live_sync: settings.live_sync };
  return isMetric(settings) ? { ...record, height: record.height ?? 0 } : record;
}

function keepSettings(id: string, changes: BasicSetting | undefined): void {
  const entry = findDevice({ id });
  if (!entry) return;
  const { text, slug, connected, basicSetting } = entry;
  const isAway = !connected && slug !== 'watch';
  if (isAway) showErrorAlert(`${text} is disconnected so it will reflect once it connected.`, true);
  const fixed = slug === 'dravik' && { screenBrightness: DRAVIK_BRIGHTNESS };
  updateDeviceSettings(id, { ...basicSetting, ...changes, ...fixed });
}
