/*
 * Takes the page through one attempt after another: refused camera permission, no connection, no
 * answer, a refusing server and finally a success. The phone, the sandbox and the toasts carry
 * their state from step to step, so the order matters and each step sets what it needs to differ.
 */
import { setTimeout as wait } from 'node:timers/promises';
import { phone } from '@sandbox/phone';
import { sandboxForTests, signedInStore, toasts } from '@sandbox/testing';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { Image } from 'react-native';
import { run } from '@/core/run';
import { Register } from '@/screens/account/Register';
import { openScreen } from '@/screens/screenForTests';
import { Icons, initialsPicture } from '@/ui';

const sandbox = sandboxForTests();
afterEach(() => jest.useRealTimers());

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const pass = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds));
/**
 * Polls every 5 milliseconds and has no limit of its own, so a condition that never comes true
 * ends in the test's timeout.
 */
const until = (isMet: () => unknown) =>
  act(async () => {
    while (!isMet()) await wait(5);
  });
const picture = () => screen.getByRole('button', { name: 'Add Profile Picture' }).findAllByType(Image)[0]?.props.source;

test('a photo shows once the server has it; what comes in between is told, and the old one stays', async () => {
  const { profile } = sandbox.current.world.regular;
  // Initials don't count as a photo, so the page has to start with Icons.addProfile although the
  // profile has a picture.
  profile.profile_image = initialsPicture('Miles');
  const { store } = await signedInStore(sandbox);
  // setTimeout isn't in the list and is therefore faked, which lets pass skip a whole minute at
  // once.
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask', 'setInterval', 'performance'] });
  openScreen({ Register }, store);
  const choose = async (source: string) => {
    press('Add Profile Picture');
    await pass(500);
    press(source);
    await pass(1000);
  };
  expect(picture()).toBe(Icons.addProfile);

  phone.set({ cameraPermission: 'refused', photo: new Blob(['photo']) });
  await choose('TAKE PHOTO');
  expect(phone.alerts).toMatchObject([{ title: 'Permission denied' }]);
  phone.answerAlert('SETTINGS');
  expect(phone.opened).toEqual(['settings']);

  phone.set({ connected: false });
  await choose('SELECT PHOTO');
  expect([picture(), toasts()]).toEqual([Icons.addProfile, ['Please connect with internet!']]);
  // Emptied because the next check compares the whole list and would find this toast in it too.
  run.set('toasts', []);

  phone.set({ connected: true, traffic: 'none' });
  await choose('SELECT PHOTO');
  screen.getByText('Please wait');
  await pass(60_000);
  expect([picture(), toasts()]).toEqual([Icons.addProfile, [expect.stringMatching(/^No answer came/)]]);

  phone.set({ traffic: 'all' });
  sandbox.play('refuse');
  await choose('SELECT PHOTO');
  await until(() => toasts()[0] === 'The sandbox refuses this request.');
  expect(picture()).toBe(Icons.addProfile);

  sandbox.play('');
  await choose('SELECT PHOTO');
  await until(() => picture() !== Icons.addProfile);
  // profile_image is read only now, after the upload, so the pattern holds the new value; the
  // address shown must end with it, whatever precedes it.
  expect(picture()).toEqual({ uri: expect.stringMatching(new RegExp(`${profile.profile_image}$`)) });
});
