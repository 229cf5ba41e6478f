/*
 * Runs on a fake clock to show that an animation's own timer calls `onFinish` when the player
 * reports nothing.
 */
import { render, screen } from '@testing-library/react-native';
import { Icons } from '@/ui/look/Icons';
import { Animation } from '@/ui/motion/Animation';
import { playingTime } from '@/ui/motion/AnimationProps';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('an animation that reports no end still finishes, once, and not after it has gone', () => {
  const onFinish = jest.fn();
  render(<Animation source={Icons.splashLottie} speed={0.75} onFinish={onFinish} />);
  // The timer waits a margin beyond the playing time, so nothing has finished yet.
  jest.advanceTimersByTime(playingTime(Icons.splashLottie, 0.75));
  expect(onFinish).not.toHaveBeenCalled();
  jest.advanceTimersByTime(10_000);
  expect(onFinish).toHaveBeenCalledTimes(1);

  render(<Animation source={Icons.splashLottie} onFinish={onFinish} />);
  // Clears the second animation's timer, so the count stays at the first one's call.
  screen.unmount();
  jest.advanceTimersByTime(10_000);
  expect(onFinish).toHaveBeenCalledTimes(1);
});
