import type { Situation } from '@sandbox/phone/situations';

/** Loads a folder's phone side as a start of the app on that phone does, with these packages in place of the real ones. */
export function start<Side>(folder: string, packages: Record<string, object>, situation: Situation = 'android'): Side {
  jest.resetModules();
  for (const [name, stand] of Object.entries(packages)) jest.doMock(name, () => stand);
  require('@sandbox/phone').phone.restart(situation);
  return require(`./${folder}/index`);
}

/** The platform's own modules: each notes the calls it gets and hands its events to whoever listens. */
export function platformSide(...names: string[]) {
  const calls: unknown[][] = [];
  /** What they answer when they are asked; false unless it stands here. */
  const answers: Record<string, unknown> = {};
  const listeners = new Map<string, (event: object) => void>();
  const module = new Proxy(
    {},
    {
      get:
        (_, method: string) =>
        (...parameters: unknown[]) => {
          calls.push([method, ...parameters.filter((parameter) => typeof parameter !== 'function')]);
          // Where there are two, the first is for errors.
          const answer = parameters.findLast((parameter) => typeof parameter === 'function') as (
            value: unknown,
          ) => void;
          answer?.(answers[method] ?? false);
        },
    },
  );
  class NativeEventEmitter {
    addListener(event: string, listener: (event: object) => void) {
      listeners.set(event, listener);
      return { remove: () => listeners.delete(event) };
    }
  }
  const NativeModules = Object.fromEntries(names.map((name) => [name, module]));
  return { calls, answers, listeners, packages: { 'react-native': { NativeModules, NativeEventEmitter } } };
}

/** Has a folder's phone side do something on either phone, and gives the calls that the platform's own modules got. */
export function callsOnPhones<Side>(folder: string, act: (side: Side) => unknown) {
  const callsOn = (situation: Situation, ...modules: string[]) => {
    const { calls, packages } = platformSide(...modules);
    act(start<Side>(folder, packages, situation));
    return calls;
  };
  return {
    android: callsOn('android', 'BleReactModule', 'OtaReactModule', 'RealmReactModule', 'TestReactModule'),
    iphone: callsOn('iphone', 'Counter'),
  };
}
