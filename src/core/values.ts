import { useSyncExternalStore } from 'react';

/** Named values that live for one run of the app, with change notification. */
export type Values<Content> = {
  get<Name extends keyof Content>(name: Name): Content[Name];
  set<Name extends keyof Content>(name: Name, value: Content[Name]): void;
  subscribe(listener: () => void): () => void;
};

const beginnings: (() => void)[] = [];

export function createValues<Content extends object>(initial: () => Content): Values<Content> {
  let values = initial();
  const listeners = new Set<() => void>();
  const notify = () => {
    for (const listener of [...listeners]) listener();
  };
  beginnings.push(() => {
    values = initial();
    notify();
  });
  return {
    get: (name) => values[name],
    set(name, value) {
      if (Object.is(values[name], value)) return;
      values = { ...values, [name]: value };
      notify();
    },
    subscribe(listener) {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
  };
}

/** Begins a new run, as a start of the app does. */
export function restart(): void {
  for (const begin of beginnings) begin();
}

/** Reads one of the values and redraws when it changes. */
export function useValue<Content, Name extends keyof Content>(values: Values<Content>, name: Name): Content[Name] {
  return useSyncExternalStore(
    values.subscribe,
    () => values.get(name),
    () => values.get(name),
  );
}
