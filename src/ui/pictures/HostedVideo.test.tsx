/*
 * Presses the still picture offline, online and with a link that has no player, and tells from the
 * rendered iframe's address whether the player came.
 */
import { phone } from '@sandbox/phone';
import { toasts } from '@sandbox/testing';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { HostedVideo } from '@/ui/pictures/HostedVideo';

const player = () => screen.UNSAFE_queryByType('iframe' as never)?.props.src;

test('the player comes when the still picture is pressed, and only with a connection and a video', async () => {
  render(<HostedVideo link="https://youtu.be/pair" title="How to pair" />);
  const press = () => act(async () => fireEvent.press(screen.getByRole('button', { name: /How to pair/ })));
  phone.set({ connected: false });
  await press();
  expect([player(), toasts()]).toEqual([undefined, ['Please connect with internet!']]);

  phone.set({ connected: true });
  await press();
  expect(player()).toMatch(/\/pair\?autoplay=1/);

  // The started link no longer equals the new one, so the still picture is back and can be pressed
  // again.
  screen.rerender(<HostedVideo link="nowhere" title="How to pair" />);
  await press();
  expect([player(), toasts().at(-1)]).toEqual([undefined, 'No Record Found']);
});
