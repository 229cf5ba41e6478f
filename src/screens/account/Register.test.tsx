import { phone } from '@sandbox/phone';
import { sandboxForTests, signedInStore, toasts } from '@sandbox/testing';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { Image } from 'react-native';
import { PhoneNumberChangeVerify } from '@/screens/account/PhoneNumberChangeVerify';
import { Register } from '@/screens/account/Register';
import { openScreen } from '@/screens/account/screenForTests';
import { Icons } from '@/ui/Icons';

const sandbox = sandboxForTests();
afterEach(() => jest.useRealTimers());

const press = (name: string | RegExp) => fireEvent.press(screen.getByRole('button', { name }));
const pass = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds));
const picture = () => screen.getByRole('button', { name: 'Add Profile Picture' }).findAllByType(Image)[0]?.props.source;

async function open(Screen: typeof Register, params?: object) {
  const { store } = await signedInStore(sandbox);
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] });
  return openScreen(Screen, store, params);
}

test('a photo shows at once in place of the initials, also while the phone is offline; without a camera none does', async () => {
  const { profile } = sandbox.current.world.regular;
  profile.profile_image = 'https://initials.example/api/?name=M';
  await open(Register);
  expect(picture()).toBe(Icons.addProfile);

  phone.set({ cameraPermission: 'refused', photo: new Blob(['photo']), connected: false });
  press('Add Profile Picture');
  await pass(500);
  press('TAKE PHOTO');
  await pass(1000);
  expect(phone.alerts).toMatchObject([{ title: 'Permission denied' }]);
  phone.answerAlert('SETTINGS');
  expect([phone.opened, picture()]).toEqual([['settings'], Icons.addProfile]);

  press('Add Profile Picture');
  await pass(500);
  press('SELECT PHOTO');
  await pass(999);
  expect(picture()).toBe(Icons.addProfile);
  await pass(1);
  expect([picture(), toasts()]).toEqual([{ uri: 'file:///photo.jpg' }, ['Please connect with internet!']]);
});

test('another code for a new phone number can be asked for after a minute', async () => {
  const { profile } = sandbox.current.world.regular;
  sandbox.current.world.regular.nextAccount = { country_code: '+1', phone: '2175550199' };
  await open(PhoneNumberChangeVerify, { countryCode: '+1', phone: '2175550199' });
  await pass(60_000);
  press('RESEND VERIFICATION CODE IN');
  expect(sandbox.printed).toEqual([]);
  await pass(1000);
  press('Resend verification code');
  while (screen.queryByRole('button', { name: 'Resend verification code' })) await pass(100);
  expect(sandbox.printed).toEqual([expect.stringContaining('5550199')]);
  expect(profile.phone).toBe('2175550102');
});
