import { createElement, useRef } from 'react';
import { View } from 'react-native';
import { WebView } from 'react-native-webview';
import type { WebFrameComponent } from './types';

const clear = { backgroundColor: 'transparent' };

export const WebFrame: WebFrameComponent = ({ title, source, onMessage, onLeave, style }) => {
  const address = 'uri' in source ? source.uri : 'about:blank';
  // On its way to its own address, a page on the web may be sent on.
  const arrived = useRef('about:blank');
  const view = createElement(WebView, {
    source,
    style: clear,
    // Addresses of every kind go through the check below; others would open outside by themselves.
    originWhitelist: ['*'],
    onShouldStartLoadWithRequest({ url, isTopFrame }) {
      const stays = isTopFrame === false || url === address || arrived.current !== address;
      if (!stays) onLeave?.(url);
      return stays;
    },
    onLoadEnd() {
      arrived.current = address;
    },
    onMessage: ({ nativeEvent }) => onMessage?.(nativeEvent.data),
    setSupportMultipleWindows: false,
    allowsInlineMediaPlayback: true,
    mediaPlaybackRequiresUserAction: false,
    scrollEnabled: false,
    overScrollMode: 'never',
    textZoom: 100,
  });
  return createElement(View, { 'aria-label': title, style }, view);
};
