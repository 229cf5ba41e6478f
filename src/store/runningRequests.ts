type Action = { type: string };

/** Which actions the request workers are at just now: at most one of each type, since a newer one takes its place. */
export type RunningRequests = {
  begin(action: Action): void;
  end(action: Action): void;
  ofType(type: string): Action | undefined;
  subscribe(listener: () => void): () => void;
};

export function createRunningRequests(): RunningRequests {
  const running = new Map<string, Action>();
  const listeners = new Set<() => void>();
  const tell = () => {
    for (const listener of [...listeners]) listener();
  };
  return {
    begin(action) {
      running.set(action.type, action);
      tell();
    },
    end(action) {
      if (running.get(action.type) !== action) return;
      running.delete(action.type);
      tell();
    },
    ofType: (type) => running.get(type),
    subscribe(listener) {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
  };
}
