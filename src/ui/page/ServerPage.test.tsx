/*
 * The web frame is mocked, so the test speaks for the page: it sends messages through onMessage
 * and reads back the frame's height and what the phone opened.
 */
import { phone } from '@sandbox/phone';
import { act, render } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { createStore } from '@/store';
import { ServerPage } from '@/ui/page/ServerPage';

const mockFrame = jest.fn((_: { onMessage(text: string): void; style: { height: number } }) => null);
jest.mock('@/native/webFrame', () => ({ WebFrame: (props: never) => mockFrame(props) }));

test('a page sets its own height and opens links outside; nothing else that it says counts', () => {
  render(
    <Provider store={createStore()}>
      <ServerPage html="<p>Hello" title="Answer" />
    </Provider>,
  );
  const props = () => mockFrame.mock.lastCall?.[0];
  const say = (text: string) => act(() => props()?.onMessage(text));
  // '0' is all digits but falsy as a number, so the height stays 240.
  for (const text of ['240', '0']) say(text);
  expect(phone.alerts).toEqual([]);
  // None of these is digits alone, so each goes to links.open, and none may reach the phone.
  for (const text of ['-5', '12.5', '1e9', 'Infinity', '', 'javascript:alert(1)', 'file:///etc']) say(text);
  expect([props()?.style.height, phone.opened]).toEqual([240, []]);

  say('https://www.corvane.example/help');
  expect([props()?.style.height, phone.opened]).toEqual([240, ['https://www.corvane.example/help']]);
});
