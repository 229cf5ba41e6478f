type Action = { type: string; payload?: unknown };

/** Which actions the request workers are at just now. */
export type RunningRequests = {
  begin(action: Action): void;
  /** `answer` as `answerTo` gives it. */
  end(action: Action, answer: unknown): void;
  /** Whether one of the same type is at work that carries the same; what a form holds can't be compared. */
  has(action: Action): boolean;
  /** The newest one: of nearly all types there is no other, since it takes the place of the one before. */
  ofType(type: string): Action | undefined;
  /**
   * How a request ends; ask before dispatching it. Resolves with the server's answer, or null when it failed; and
   * with undefined when another request counts in its place, or its golfer has left.
   */
  answerTo(action: Action): Promise<unknown>;
  subscribe(listener: () => void): () => void;
};

export function createRunningRequests(): RunningRequests {
  const running = new Set<Action>();
  const waiting = new Map<Action, (answer: unknown) => void>();
  const listeners = new Set<() => void>();
  const tell = () => {
    for (const listener of [...listeners]) listener();
  };
  return {
    begin(action) {
      running.add(action);
      tell();
    },
    end(action, answer) {
      running.delete(action);
      waiting.get(action)?.(answer);
      waiting.delete(action);
      tell();
    },
    has({ type, payload }) {
      if (payload instanceof FormData) return false;
      const carried = JSON.stringify(payload);
      return [...running].some((action) => action.type === type && JSON.stringify(action.payload) === carried);
    },
    ofType: (type) => [...running].filter((action) => action.type === type).at(-1),
    answerTo: (action) => new Promise((resolve) => waiting.set(action, resolve)),
    subscribe(listener) {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
  };
}
