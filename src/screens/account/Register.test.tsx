import { phone } from '@sandbox/phone';
import { sandboxForTests, signedInStore, toasts } from '@sandbox/testing';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { Image } from 'react-native';
import { Register } from '@/screens/account/Register';
import { openScreen } from '@/screens/screenForTests';
import { Icons, initialsPicture } from '@/ui';

const sandbox = sandboxForTests();
afterEach(() => jest.useRealTimers());

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const pass = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds));
const picture = () => screen.getByRole('button', { name: 'Add Profile Picture' }).findAllByType(Image)[0]?.props.source;

test('a photo shows at once in place of the initials, also while the phone is offline; without a camera none does', async () => {
  const { profile } = sandbox.current.world.regular;
  profile.profile_image = initialsPicture('Miles');
  const { store } = await signedInStore(sandbox);
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] });
  openScreen({ Register }, store);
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
