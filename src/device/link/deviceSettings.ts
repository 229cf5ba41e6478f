import { connectionrequest } from '@/core/connectionrequest';
import { sleep } from '@/core/sleep';
import { showErrorAlert } from '@/core/ToastMessage';
import { cmToInches, inchesToCm, kgToLb, lbToKg } from '@/core/Utils';
import { createValues } from '@/core/values';
import { findDevice } from '@/device/deviceList';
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
import { saveChoice } from '@/store/pending/saveChoice';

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

/** How long after a write a device may still report what it was told, in milliseconds. */
const ECHO_TIME = 3000;
/** What devices have just been told, by the names and in the units that they report it with. */
const lately = createValues(() => ({ told: new Set<{ id: string; settings: BasicSetting }>() }));

async function tell(id: string, settings: BasicSetting, write: () => Promise<void>): Promise<void> {
  const told = lately.get('told');
  const telling = { id, settings };
  told.add(telling);
  await write();
  sleep(ECHO_TIME).then(() => told.delete(telling));
}

/**
 * Brings its settings to a device, each with the value that it has when its turn comes. A speaker gets the `changed`
 * ones, or all that the account knows; a Dravik and a Kestrin+ always take all.
 */
export async function writeSettings(id: string, changed?: readonly string[]): Promise<void> {
  const entry = findDevice({ id });
  if (!entry?.basicSetting) return;
  const { peripheralId, peripheralName, slug, basicSetting } = entry;
  const record = recordFor(slug, basicSetting);
  if (slug === 'dravik') await tell(id, record, () => setDravikSetting(peripheralId, peripheralName, record));
  else if (slug === 'kestrin_plus')
    await tell(id, record, () => setKestrinSetting(peripheralId, peripheralName, record));
  else if (slug !== 'watch') await writeOneByOne(entry, changed);
}

async function writeOneByOne({ id, peripheralId, peripheralName, slug }: DeviceEntry, changed?: readonly string[]) {
  for (const [key, write] of Object.entries(lumoraSettings)) {
    // It gets them with its next link.
    if (isWithUpdater(peripheralId)) return;
    const value = findDevice({ id })?.basicSetting?.[key];
    if (value === undefined || value === null || changed?.includes(key) === false) continue;
    await tell(id, { [key]: value }, () => write(peripheralId, peripheralName, Number(value), slug === 'lumora_p2'));
  }
}

function recordFor(slug: string, settings: BasicSetting): BasicSetting {
  if (slug === 'dravik') return dravikSettingsRecord(settings);
  return slug === 'kestrin_plus' ? kestrinSettingsRecord(settings) : settings;
}

/**
 * What of the settings that a device reports its golfer has changed on it. Devices also report what the app has told
 * them, and that may be outdated by then.
 */
export function chosenOnDevice({ id, slug, basicSetting }: DeviceEntry, reported: BasicSetting): BasicSetting {
  const report = recordFor(slug, reported);
  // In the units of the report.
  const shown: BasicSetting = {
    ...recordFor(slug, { ...basicSetting, units: report.units }),
    units: basicSetting?.units,
  };
  const told = [...lately.get('told')].filter((each) => each.id === id);
  const isKnown = (key: string) =>
    [Number(shown[key] ?? 0), ...told.map(({ settings }) => Number(settings[key]))].includes(Number(report[key]));
  return Object.fromEntries(Object.entries(reported).filter(([key]) => !isKnown(key)));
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
 * keeps them only when the phone is connected; otherwise the golfer is told.
 */
export function changeDeviceSettings(id: string, changes: BasicSetting): void {
  const entry = findDevice({ id });
  if (!entry) return;
  const { slug, text } = entry;
  const fixed = slug === 'dravik' && { screenBrightness: DRAVIK_BRIGHTNESS };
  const tellIfAway = () => {
    if (slug === 'watch' || findDevice({ id, connected: true })) return;
    showErrorAlert(`${text} is disconnected so it will reflect once it connected.`, true);
  };
  saveChoice(id, { ...changes, ...fixed }, { isQuiet: true });
  // Otherwise the golfer hears that the phone is offline.
  connectionrequest().then(tellIfAway, () => undefined);
  writeSettings(id, Object.keys(changes));
}
