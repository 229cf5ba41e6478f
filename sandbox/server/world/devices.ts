/*
 * Holds the settings with which each product starts and builds devices that already belong to a
 * golfer. The product's slug picks the settings, and a running number gives the device its
 * identifiers.
 */
import type { RegisteredDevice } from './golfers';
import { idOf } from './variation';

/**
 * Shared by the models that spread it; a key that a model lists after the spread would override
 * the value here.
 */
const speaker = { theme: 1, lowPowerMode: 0, units: 0, centerDistance: 0, actionButton: 1, announcementType: 0 };
const clock = { timeFormat: 1, language: 0 };

/** What each model is set to as it leaves the box; the same key can mean other things on another model. */
const settings: Record<string, Record<string, unknown>> = {
  lumora_p: { ...speaker, ...clock },
  lumora_p2: {
    ...speaker,
    ...clock,
    scoredisplay: 1,
    clubSuggestions: 1,
    dynamic_audio: 0,
    dynamic_volume: 4,
  },
  lumora_go: { actionButton: 1, announcementType: 0 },
  dravik: {
    theme: 0,
    screenBrightness: 100,
    language: 0,
    centerDistance: 0,
    units: 0,
    actionButton: 1,
    idleMode: 0,
    scoringMode: 1,
    shotTrackingMode: 1,
    hazards: 1,
    timeChange: 0,
    timeFormat: 0,
  },
  kestrin_plus: {
    theme: 0,
    daylight: 0,
    units: 0,
    gender: 1,
    weight: 174,
    height: 71,
    screenBrightness: 80,
    language: 0,
    centerDistance: 0,
    actionButton: 1,
    bluetooth: 1,
    shortcuts: 0,
    displayedTime: 0,
    watchFacesStyle: 0,
    mapColor: 0,
    dynamicDisplay: 0,
    activityUnits: 0,
    activityDisplay: 0,
    live_sync: true,
  },
  watch: {
    theme: 1,
    scoredisplay: 1,
    shotTrackingMode: 1,
    simplescoringMode: 1,
    advancescoringMode: 0,
    distancedisplay: 1,
    hazards: 1,
    watchActive: 1,
  },
};

/**
 * The copy lets a golfer's device change its top-level settings without altering the defaults for
 * the next one. An unknown slug gives an empty object, not an error.
 */
export const settingsOf = (slug: string) => ({ ...settings[slug] });

/** A device that a golfer of the world has had since before today. */
export function registeredDevice(slug: string, name: string, osVersion: string, number: number): RegisteredDevice {
  // Number 7 of `dravik` gets the serial number SBXDRAVIK7, an Android one that ends in :07 and an
  // iOS one that ends in 000000000007. Padding doesn't shorten, so a number above 99 would make
  // the last Android group longer than two digits.
  return {
    _id: idOf(`device ${number}`),
    slug,
    deviceName: `My ${name}`,
    serialNumber: `SBX${slug.replaceAll('_', '').toUpperCase()}${number}`,
    osVersion,
    peripheralName: name,
    androidSerialNumber: `5A:4D:00:00:00:${String(number).padStart(2, '0')}`,
    iosSerialNumber: `5A4D0000-0000-4000-8000-${String(number).padStart(12, '0')}`,
    is_default: true,
    isRegisterComplete: true,
    is_fleet: false,
    basicSetting: settingsOf(slug),
  };
}
