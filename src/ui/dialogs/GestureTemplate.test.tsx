/*
 * Plays touches to the sheet's responder handlers by hand and checks when it takes the finger and
 * whether it closes. Each event is offered as React Native does it: first the capture question,
 * then the plain one, then the grant, with moves following only once the sheet has the touch.
 */
import { act, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { createStore } from '@/store';
import { GestureTemplate } from '@/ui/dialogs/GestureTemplate';
import { Text } from '@/ui/text/Text';

const START = 500;
let time = 0;

/** A finger at this height, as the phone reports it. */
function finger(y: number, previous = y) {
  // Time must advance with each event, since `PanResponder` skips a move whose timestamp it has
  // already counted.
  time += 16;
  const touch = { touchActive: true, startPageX: 100, startPageY: START, startTimeStamp: 0 };
  const now = { currentPageX: 100, currentPageY: y, currentTimeStamp: time };
  const before = { previousPageX: 100, previousPageY: previous, previousTimeStamp: time - 16 };
  const touchHistory = {
    touchBank: [{ ...touch, ...now, ...before }],
    numberActiveTouches: 1,
    indexOfSingleActiveTouch: 0,
    mostRecentTimeStamp: time,
  };
  // With exactly one entry in `touches`, `PanResponder` starts a fresh gesture at the start event.
  return { nativeEvent: { touches: [{}], timestamp: time }, touchHistory, persist: () => undefined };
}

/** Moves a finger down from the sheet's content; tells at which kind of event the sheet took it. */
function drag(distance: number, steps: number) {
  // The handlers sit on an ancestor of the text, so the search climbs until it meets one.
  let sheet = screen.getByText('Players').parent;
  while (sheet && !sheet.props.onResponderMove) sheet = sheet.parent;
  const send = (name: string, event: object) => sheet?.props[name](event);
  let takenAt: string | undefined;
  const offer = (name: string, event: object) => {
    send(`on${name}ShouldSetResponderCapture`, event);
    if (takenAt) send('onResponderMove', event);
    else if (send(`on${name}ShouldSetResponder`, event)) {
      takenAt = name;
      send('onResponderGrant', event);
    }
  };
  act(() => {
    offer('Start', finger(START));
    for (let step = 0; step < steps; step++) {
      offer('Move', finger(START + (distance * (step + 1)) / steps, START + (distance * step) / steps));
    }
    if (takenAt) send('onResponderRelease', finger(START + distance));
  });
  return takenAt;
}

// With 101 in 4 steps, each is 25.25: the first is refused, the second is taken at 50.5, and the
// grant counts from zero again. The last two add 50.5, which makes 101, just over the limit of
// 100. With 100 the sum is exactly 100 and the sheet stays.
test.each([
  ['a drag of 100 down springs back', 100, 4, false, 'Move', 0],
  ['a drag of 101 down closes', 101, 4, false, 'Move', 1],
  ['a drag up does nothing', -200, 4, false, undefined, 0],
  ['the first step is left to a list, which scrolls', 200, 1, false, undefined, 0],
  ['a tap on the body does nothing', 0, 0, false, undefined, 0],
  ['without gestures a drag does nothing', 300, 4, true, 'Start', 0],
  ['without gestures a tap on the body closes', 0, 0, true, 'Start', 1],
])('%s', (_, distance, steps, disableGesture, takenAt, closings) => {
  const onPressCancel = jest.fn();
  render(
    <Provider store={createStore()}>
      <GestureTemplate isVisible disableGesture={disableGesture} onPressCancel={onPressCancel}>
        <Text>Players</Text>
      </GestureTemplate>
    </Provider>,
  );
  expect(drag(distance, steps)).toBe(takenAt);
  expect(onPressCancel).toHaveBeenCalledTimes(closings);
});
