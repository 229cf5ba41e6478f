/*
 * Runs the simulated speaker update under fake timers and compares the reported states and
 * percentages, and the version that the speaker ends up with. `update` does the whole run and lets
 * a test interfere midway.
 */
import { deviceUpdater } from '@/native/deviceUpdater';
import { phone } from '../index';

const reports: unknown[] = [];
phone.on('golfViewAction', (action) => {
  if (action.name === 'speakerUpdateState') reports.push(action.state);
  if (action.name === 'speakerUpdateProgress') reports.push(`${action.percentage} %`);
});

async function update(happen: (speaker: ReturnType<typeof phone.devices.add>) => void) {
  reports.length = 0;
  jest.useFakeTimers();
  const speaker = phone.devices.add('lumora');
  const { id: peripheralId, name: deviceName, serialNumber } = speaker;
  const firmwareURL = 'http://localhost/pictures/firmware/lumora_p-speaker-1.3.0.bin';
  deviceUpdater.updateLumora({ peripheralId, deviceName, serialNumber, firmwareURL });
  // States come 600 ms apart, so 0 % is due at 3000 ms and 5 % at 3600. `happen` thus falls before
  // the check at 4200. The async variant also lets the updater's promises continue between timers.
  await jest.advanceTimersByTimeAsync(4000);
  happen(speaker);
  await jest.advanceTimersByTimeAsync(20_000);
  return speaker.osVersion;
}

test('a speaker gets its firmware, reported step by step', async () => {
  expect(await update(() => undefined)).toBe('1.3.0/1.1.2');
  expect(reports.slice(0, 7)).toEqual([7, 8, 10, 1, 4, '0 %', '5 %']);
  expect(reports.slice(-2)).toEqual(['100 %', 6]);
});

test('a speaker that goes away keeps its old firmware', async () => {
  const leave = (speaker: { inRange: boolean }) => {
    speaker.inRange = false;
  };
  expect(await update(leave)).toBe('1.2.0/1.1.2');
  expect(reports.at(-1)).toBe(5);
});
