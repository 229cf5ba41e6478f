/*
 * Sends a visible sheet hand-made touches and counts how often it asks to be closed. Each row puts
 * a finger down, moves it if there is a distance, and lifts it; the touches share one clock that
 * only runs forward.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { createStore } from '@/store';
import { GestureTemplate } from '@/ui/GestureTemplate';
import { Text } from '@/ui/Text';

const START = 500;
let time = 0;

/** A finger at this height, as the phone reports it. */
function finger(y: number, previous = y) {
  // PanResponder skips a move whose timestamp it has already counted, so each touch gets a later
  // one.
  time += 16;
  const touch = { touchActive: true, startPageX: 100, startPageY: START, startTimeStamp: 0 };
  const now = { currentPageX: 100, currentPageY: y, currentTimeStamp: time };
  // A move adds current minus previous: 601 - 500 gives a dy of 101.
  const before = { previousPageX: 100, previousPageY: previous, previousTimeStamp: time - 16 };
  const touchHistory = {
    touchBank: [{ ...touch, ...now, ...before }],
    numberActiveTouches: 1,
    indexOfSingleActiveTouch: 0,
    mostRecentTimeStamp: time,
  };
  return { nativeEvent: { touches: [], timestamp: time }, touchHistory, persist: () => undefined };
}

// Closing takes more than 100, hence 100 and 101 as neighbours.
test.each([
  ['a drag of 100 down springs back', 100, false, 0],
  ['a drag of 101 down closes', 101, false, 1],
  ['a drag up does nothing', -200, false, 0],
  ['a tap on the body does nothing', 0, false, 0],
  ['without gestures a drag does nothing', 300, true, 0],
  ['without gestures a tap on the body closes', 0, true, 1],
])('%s', (_, distance, disableGesture, closings) => {
  const onPressCancel = jest.fn();
  render(
    <Provider store={createStore()}>
      <GestureTemplate isVisible disableGesture={disableGesture} onPressCancel={onPressCancel}>
        <Text>Players</Text>
      </GestureTemplate>
    </Provider>,
  );
  const body = screen.getByText('Players');
  fireEvent(body, 'responderGrant', finger(START));
  if (distance !== 0) fireEvent(body, 'responderMove', finger(START + distance, START));
  // Lifting adds no distance of its own; the handler gets what the move built up.
  fireEvent(body, 'responderRelease', finger(START + distance));
  expect(onPressCancel).toHaveBeenCalledTimes(closings);
});
