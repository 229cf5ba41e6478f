/*
 * Drives a wheel, a ruler and a pager with scroll, drag and accessibility events, and checks what
 * they show and report. The helpers look for a single scroll view or slider, so a test shows one
 * part at a time. Time stands still until a test passes it, which decides whether a movement has
 * come to rest.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { ScrollView } from 'react-native';
import { Provider } from 'react-redux';
import { createStore } from '@/store';
import { normalize } from '@/ui/look/normalize';
import { Pager } from '@/ui/sliding/Pager';
import { Ruler } from '@/ui/sliding/Ruler';
import { Wheel } from '@/ui/sliding/Wheel';
import { Text } from '@/ui/text/Text';

// Rest is told by a timer that further movement restarts; a fake clock lets a test stop just short
// of it.
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/**
 * A new store each time, so no test sees what another one left in it.
 */
const show = (part: ReactElement) =>
  render(part, { wrapper: ({ children }) => <Provider store={createStore()}>{children}</Provider> });
const pass = (time: number) => act(() => jest.advanceTimersByTime(time));

/** Scrolls as the phone reports it. */
function scroll(offset: number) {
  // Both axes get the same offset, so this serves a scroll view that runs either way.
  fireEvent.scroll(screen.UNSAFE_getByType(ScrollView), { nativeEvent: { contentOffset: { x: offset, y: offset } } });
}
const hold = () => fireEvent(screen.UNSAFE_getByType(ScrollView), 'scrollBeginDrag');
const letGo = () => fireEvent(screen.UNSAFE_getByType(ScrollView), 'scrollEndDrag');
const step = (actionName: 'increment' | 'decrement' | 'activate') =>
  fireEvent(screen.getByRole('slider'), 'accessibilityAction', { nativeEvent: { actionName } });
const key = (name: string) => ({ nativeEvent: { key: name }, preventDefault() {} });
const value = () => screen.getByRole('slider').props['aria-valuetext'];

describe('a wheel', () => {
  test('reports where it comes to rest, once, and not while a finger holds it', () => {
    const onChange = jest.fn();
    show(<Wheel label="Age" items={['13', '14', '15', '16']} start={1} onChange={onChange} />);
    expect(value()).toBe('14');
    // The way to its start, and what a changed layout brings about.
    scroll(50);
    scroll(0);
    pass(1000);
    expect([value(), onChange.mock.calls]).toEqual(['14', []]);

    hold();
    // 120 / 50 is 2.4, so item 2 shows at once; the drag holds back the report however long it
    // lasts.
    scroll(120);
    pass(1000);
    expect([value(), onChange.mock.calls]).toEqual(['15', []]);
    letGo();
    scroll(150);
    // 100 ms are fewer than the 150 that count as rest, and the next scroll starts the wait anew.
    pass(100);
    scroll(150);
    pass(1000);
    hold();
    // 155 / 50 is 3.1, which rounds to item 3 again; that was reported last, so no second call
    // follows.
    scroll(155);
    letGo();
    pass(1000);
    expect([value(), onChange.mock.calls]).toEqual(['16', [[3]]]);
  });

  test('a change of the layout takes back no step that is under way', () => {
    const onChange = jest.fn();
    show(<Wheel label="Age" items={['13', '14', '15']} onChange={onChange} />);
    step('increment');
    // This asks for an unanimated move to the current item. Taken as the app's own move, it would
    // replace the step, and the wait would end with nothing reported.
    fireEvent(screen.UNSAFE_getByType(ScrollView), 'contentSizeChange', 100, 100);
    pass(1000);
    expect([value(), onChange.mock.calls]).toEqual(['14', [[1]]]);
  });

  test.each([
    ['a tap', () => fireEvent.press(screen.getByText('14'))],
    ['a screen reader', () => step('activate')],
    ['the keyboard', () => fireEvent(screen.getByRole('slider'), 'keyDown', key('Enter'))],
    ['turning back to it', () => [hold(), scroll(100), scroll(50), letGo()]],
  ])('where it began is chosen by %s, and by nothing less', (_, choose) => {
    const onChange = jest.fn();
    const wheel = <Wheel label="Age" items={['13', '14', '15']} start={1} onChange={onChange} />;
    show(wheel);
    hold();
    // 60 / 50 is 1.2, still item 1: the drag reaches no other item, so nothing counts as chosen.
    scroll(60);
    scroll(50);
    letGo();
    pass(1000);
    expect(onChange).not.toHaveBeenCalled();
    choose();
    pass(1000);
    // The same place was reported last, so choosing it again brings no second call.
    choose();
    pass(1000);
    expect([value(), onChange.mock.calls]).toEqual(['14', [[1]]]);
  });

  test('turns in steps, and no further than its last item', () => {
    const onChange = jest.fn();
    show(<Wheel label="Age" items={['13', '14', '15']} onChange={onChange} />);
    // The places run 1, 2, 2, 2. No time passes between the steps, so they end in a single report.
    for (let steps = 0; steps < 4; steps++) step('increment');
    expect([value(), onChange.mock.calls]).toEqual(['15', []]);
    pass(1000);
    expect(onChange.mock.calls).toEqual([[2]]);
  });
});

describe('a ruler', () => {
  const unit = normalize(60);

  test('reports 700 ms after the golfer has moved it, and nothing of its own way to the value', () => {
    const onChange = jest.fn();
    const { rerender } = show(<Ruler label="Score" shows="score" value={0} onChange={onChange} />);
    pass(500);
    scroll(4 * unit);
    scroll(9 * unit);
    pass(2000);
    expect([value(), onChange.mock.calls]).toEqual(['72', []]);

    hold();
    // The scale begins at -9, so 12 units read 3, shown as 72 + 3.
    scroll(12 * unit);
    letGo();
    pass(699);
    expect([value(), onChange.mock.calls]).toEqual(['75', []]);
    pass(1);
    expect(onChange.mock.calls).toEqual([[3]]);

    rerender(<Ruler label="Score" shows="score" value={20} onChange={onChange} />);
    pass(2000);
    expect([value(), onChange.mock.calls]).toEqual(['92', [[3]]]);
  });

  test.each([
    ['a tap', () => fireEvent.press(screen.getByText('72'))],
    ['a screen reader', () => step('activate')],
    ['the keyboard', () => fireEvent(screen.getByRole('slider'), 'keyDown', key('Enter'))],
  ])('where it stands is chosen by %s', (_, choose) => {
    const onChange = jest.fn();
    show(<Ruler label="Score" shows="score" value={0} onChange={onChange} />);
    choose();
    pass(700);
    expect([value(), onChange.mock.calls]).toEqual(['72', [[0]]]);
  });

  test('that goes away with its sheet tells what still waits, if it was moved at all', () => {
    const onChange = jest.fn();
    show(<Ruler label="Handicap" shows="handicap" value={15} onChange={onChange} />).unmount();
    expect(onChange).not.toHaveBeenCalled();
    const { unmount } = show(<Ruler label="Handicap" shows="handicap" value={15} onChange={onChange} />);
    step('decrement');
    // On the way there.
    scroll(3 * unit);
    // At 3 units the scale reads -6. Going away must report 14.9, where the step leads, and the
    // time that passes afterwards must not bring a second report.
    unmount();
    pass(1000);
    expect(onChange.mock.calls).toEqual([[14.9]]);
  });
});

describe('a pager', () => {
  const page = (name: string) => <Text>{name}</Text>;
  const clubs = ['Driver', 'Iron', 'Wedge', 'Putter'];

  test('two in view are turned by the arrows, round and round', () => {
    const onPage = jest.fn();
    show(<Pager pages={clubs} renderPage={page} inView={2} canSwipe={false} hasArrows onPage={onPage} />);
    // With two of four pages in view, the last place to stand is 2: Next goes to 1, 2 and round to
    // 0, and BACK from there to 2.
    for (const name of ['Next', 'Next', 'Next', 'BACK']) fireEvent.press(screen.getByRole('button', { name }));
    expect(onPage.mock.calls).toEqual([[1], [2], [0], [2]]);
  });

  test('turned by a button, it shows no page on the way', () => {
    const onPage = jest.fn();
    const pager = (shown: number) => <Pager pages={clubs} renderPage={page} page={shown} onPage={onPage} hasDots />;
    const { rerender } = show(pager(0));
    rerender(pager(3));
    for (const offset of [400, 900, 1500]) scroll(offset);
    expect(onPage).not.toHaveBeenCalled();
    expect(screen.getByRole('tab', { selected: true })).toBe(screen.getByRole('tab', { name: '4 / 4' }));
    pass(1000);
    // The turn has come to rest by now, so a scroll counts as the golfer's again and reports page
    // 0.
    scroll(0);
    expect(onPage.mock.calls).toEqual([[0]]);
  });
});
