/*
 * Runs setupLumoraPFirmwareUpdate against a simulated speaker and updater. The updater's reports
 * arrive as actions of the home screen, and a listener here passes them on to the module; without
 * it no caller would hear anything. Each test starts from a linked speaker, follows who hears what
 * while the app leaves it alone, and ends with the speaker linked again.
 */
import { phone } from '@sandbox/phone';
import { sandboxForTests } from '@sandbox/testing';
import { deviceLinkForTests } from '@/device/link/deviceLinkForTests';
import { changeDeviceSettings } from '@/device/link/deviceSettings';
import {
  setupLumoraPFirmwareUpdate,
  slumoraPFirmwareUpdateProgress,
  slumoraPFirmwareUpdateStatus,
} from './lumoraFirmware';

const link = deviceLinkForTests(sandboxForTests());
const firmwareURL = 'http://localhost/pictures/firmware/lumora_p-speaker-1.3.0.bin';

/** As the home does. */
phone.on('golfViewAction', (action) => {
  if (action.name === 'speakerUpdateState') slumoraPFirmwareUpdateStatus(action.state);
  if (action.name === 'speakerUpdateProgress') slumoraPFirmwareUpdateProgress(action.percentage);
});

async function linkedSpeaker() {
  const speaker = phone.devices.add('lumora');
  await link.askForDevices();
  await link.until(() => link.entry('lumora_p').connected && speaker.settings.timeFormat !== undefined);
  return speaker;
}

function update({ id, name, serialNumber }: Awaited<ReturnType<typeof linkedSpeaker>>, address = firmwareURL) {
  const heard: string[] = [];
  const request = { firmwareURL: address, serialNumber, deviceName: name };
  setupLumoraPFirmwareUpdate(
    id,
    name,
    request,
    (percent) => heard.push(`${percent} %`),
    (status) => heard.push(`status ${status}`),
  );
  return heard;
}

test.each(['android', 'iphone'] as const)('on %s nothing disturbs a speaker that gets new firmware', async (os) => {
  await link.start(os);
  const speaker = await linkedSpeaker();
  const heard = update(speaker);
  await link.until(() => heard.includes('20 %'));
  // Android's updater makes its own link, so the app has dropped its one by now.
  expect(speaker.linked).toBe(os === 'iphone');

  const [connecting, writing] = [jest.spyOn(speaker, 'link'), jest.spyOn(speaker, 'write')];
  // The same file joins the running update and hears its latest status and progress; another file
  // for the same speaker is refused with 0.
  const again = update(speaker);
  const other = update(speaker, 'http://localhost/other.bin');
  await link.askForDevices();
  changeDeviceSettings(link.entry('lumora_p').id, { units: 1 });
  await link.until(() => again.includes('80 %'));
  expect([connecting.mock.calls, writing.mock.calls, link.entry('lumora_p').loading]).toEqual([[], [], false]);
  expect([again.slice(0, 2), other]).toEqual([['status 4', '20 %'], ['status 0']]);
  // Reports go to the newest caller, so the first one stops at 20 %.
  expect(heard.at(-1)).toBe('20 %');

  await link.until(() => again.includes('status 6'));
  // The units that were changed during the update reach the speaker after it.
  await link.until(() => link.entry('lumora_p').osVersion === '1.3.0/1.1.2' && speaker.settings.units === 1);
});

test('an updater takes one speaker at a time, and gives it back when it falls silent', async () => {
  const speaker = await linkedSpeaker();
  const heard = update(speaker);
  await link.until(() => heard.includes('20 %'));
  phone.set({ lumoraUpdate: null });
  // Four minutes are within the five of silence that are allowed, so the update still holds the
  // updater and a second speaker gets 5.
  await link.pass(240_000);
  expect([heard.at(-1), speaker.linked]).toEqual([expect.stringContaining('%'), false]);
  expect(update(phone.devices.add('lumora'))).toEqual(['status 5']);
  await link.until(() => heard.at(-1) === 'status 5');
  await link.until(() => link.entry('lumora_p').connected);
});
