/*
 * Calls the handlers that `WebFrame` gives to its web view directly, without loading a page, and
 * checks which addresses may load and that `onLeave` hears of exactly the refused ones.
 */
import { render, screen } from '@testing-library/react-native';
import { createElement } from 'react';
import { View } from 'react-native';

// A plain string renders as a host element, whose props the test can read.
jest.mock('react-native-webview', () => ({ WebView: 'WebView' }));

const { WebFrame } = require('./index') as typeof import('./index');
const video = 'https://videos.example/pair';

test.each([
  [
    'a video’s page may be sent on until it has arrived',
    { uri: video },
    false,
    'https://www.videos.example/pair',
    true,
  ],
  ['after that it stays', { uri: video }, true, 'https://videos.example/other', false],
  ['and can be loaded again', { uri: video }, true, video, true],
  ['the server’s HTML stays from the start', { html: '<p>' }, false, 'https://elsewhere.example', false],
])('%s', (_name, source, hasArrived, url, goes) => {
  const onLeave = jest.fn();
  render(createElement(View, null, createElement(WebFrame, { title: 'Page', source, onLeave })));
  const { onLoadEnd, onShouldStartLoadWithRequest } = screen.UNSAFE_getByType('WebView' as never).props;
  // A `uri` page counts as arrived only from here on. HTML does from the start: its address is
  // `about:blank`, with which `arrived` begins.
  if (hasArrived) onLoadEnd();
  expect(onShouldStartLoadWithRequest({ url, isTopFrame: true })).toBe(goes);
  expect(onLeave.mock.calls).toEqual(goes ? [] : [[url]]);
});
