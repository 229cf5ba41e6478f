import { runInThisContext } from 'node:vm';
import { configure } from '@testing-library/react-native';
import ws from 'ws';
import { run } from '@/core/run';
import { phone } from './index';
import { networkOf } from './network';

// Jest's presets put phone versions of these in place of Node's, which requests to a sandbox server need.
const node = runInThisContext('globalThis') as typeof globalThis;
const replaced = [
  'fetch',
  'URL',
  'URLSearchParams',
  'ReadableStream',
  'WritableStream',
  'TransformStream',
  'TextDecoder',
  'DOMException',
  'AbortController',
  'AbortSignal',
] as const;
for (const name of replaced) {
  Object.defineProperty(globalThis, name, { value: node[name], configurable: true, writable: true });
}

// The realtime client takes its sockets from this package where there is no browser.
const sockets = ws as unknown as Pick<typeof globalThis, 'WebSocket'>;
const { fetch, WebSocket } = networkOf(phone, { fetch: node.fetch, WebSocket: sockets.WebSocket });
globalThis.fetch = fetch;
sockets.WebSocket = WebSocket;

// What the app means to do later, such as to send again what got no answer, keeps no test run from ending.
const startTimer = globalThis.setTimeout as unknown as (...timer: unknown[]) => { unref(): unknown };
globalThis.setTimeout = ((...timer: unknown[]) => startTimer(...timer).unref()) as typeof setTimeout;

// A busy machine takes its time.
configure({ asyncUtilTimeout: 120_000 });

beforeEach(() => {
  phone.restart();
  run.restart();
});

// Where there should be no element, Jest would write out all that React knows of the one there is. That takes seconds, in
// which nothing else gets on, each time that `waitFor` finds it not gone yet.
expect.extend({
  toBeNull(received: unknown) {
    const print = () => {
      const { type, props } = (received ?? {}) as { type?: unknown; props?: { accessibilityLabel?: string } };
      return props ? `<${String(type)}> ${props.accessibilityLabel ?? ''}` : this.utils.printReceived(received);
    };
    const hint = this.utils.matcherHint('toBeNull', undefined, '', { isNot: this.isNot });
    return { pass: received === null, message: () => `${hint}\n\nReceived: ${print()}` };
  },
});
