import { createElement, useEffect, useRef } from 'react';
import { View } from 'react-native';
import type { WebFrameComponent } from './types';

const whole = { width: '100%', height: '100%', border: 0 };

export const WebFrame: WebFrameComponent = ({ title, source, onMessage, style }) => {
  const frame = useRef<HTMLIFrameElement>(null);

  useEffect(() => {
    if (typeof document === 'undefined' || !onMessage) return;
    const take = ({ source: sender, data }: MessageEvent) => {
      if (sender === frame.current?.contentWindow && typeof data === 'string') onMessage(data);
    };
    window.addEventListener('message', take);
    return () => window.removeEventListener('message', take);
  }, [onMessage]);

  // A frame whose page changes while it still loads may keep the old one: each page gets a frame of its own.
  const page =
    'uri' in source
      ? {
          key: source.uri,
          src: source.uri,
          sandbox: `allow-scripts allow-popups ${isElsewhere(source.uri) ? 'allow-same-origin' : ''}`,
        }
      : { key: source.html, srcDoc: source.html, sandbox: 'allow-scripts' };
  const allow = 'autoplay; fullscreen';
  return createElement(View, { style }, createElement('iframe', { ref: frame, title, allow, style: whole, ...page }));
};

/** Only a page from another place may be told its own: one from the app's could reach the app by it. */
function isElsewhere(address: string): boolean {
  return typeof location !== 'undefined' && new URL(address, location.href).origin !== location.origin;
}
