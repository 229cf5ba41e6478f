type Action = { type: string; payload?: unknown };
/** Which request is meant: any of its type, with this payload, or sent from this form. */
type Wanted = Action & { form?: string };

/** Which requests the workers are at just now, and what forms have sent that isn't saved. */
export type RunningRequests = {
  begin(action: Action): void;
  /** `answer` as `answerTo` gives it. */
  end(action: Action, answer: unknown): void;
  /**
   * The newest one: of nearly all types there is no other, since it takes the place of the one before. Those of a golfer
   * who has left don't count.
   */
  find(wanted: Wanted): Action | undefined;
  /** Says from which form a request is about to be sent; others of its kind have other names. */
  sendFrom(form: string, action: Action): void;
  /** What a form has sent, until it is saved: the golfer may leave the form before. */
  unsaved(wanted: Wanted): unknown;
  /**
   * How a request ends; ask before dispatching it, or while it runs. Resolves with the server's answer, or null when it
   * failed; and with undefined when another request counts in its place, or its golfer has left.
   */
  answerTo(action: Action): Promise<unknown>;
  subscribe(listener: () => void): () => void;
};

/** `session` tells which one is open. */
export function createRunningRequests(session: () => string | null): RunningRequests {
  /** Oldest first, each with the session in which it began. */
  const running = new Map<Action, string | null>();
  const unsaved = new Map<Action, string | null>();
  const forms = new WeakMap<Action, string>();
  const waiting = new Map<Action, ((answer: unknown) => void)[]>();
  const listeners = new Set<() => void>();
  const tell = () => {
    for (const listener of [...listeners]) listener();
  };

  function find(requests: Map<Action, string | null>, { type, payload, form }: Wanted): Action | undefined {
    const isWanted = (action: Action) =>
      action.type === type &&
      (payload === undefined || carriesSame(action.payload, payload)) &&
      (form === undefined || forms.get(action) === form);
    const counts = (began: string | null) => began === null || began === session();
    return [...requests].filter(([action, began]) => isWanted(action) && counts(began)).at(-1)?.[0];
  }

  return {
    begin(action) {
      running.set(action, session());
      tell();
    },
    end(action, answer) {
      running.delete(action);
      if (answer) unsaved.delete(action);
      for (const resolve of waiting.get(action) ?? []) resolve(answer);
      waiting.delete(action);
      tell();
    },
    find: (wanted) => find(running, wanted),
    sendFrom(form, action) {
      const before = find(unsaved, { type: action.type, form });
      if (before) unsaved.delete(before);
      unsaved.set(action, session());
      forms.set(action, form);
    },
    unsaved: (wanted) => find(unsaved, wanted)?.payload,
    answerTo: (action) => new Promise((resolve) => waiting.set(action, [...(waiting.get(action) ?? []), resolve])),
    subscribe(listener) {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
  };
}

/** What uploads hold can't be compared. */
function carriesSame(one: unknown, other: unknown): boolean {
  return !(one instanceof FormData) && JSON.stringify(one) === JSON.stringify(other);
}
