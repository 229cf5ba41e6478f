import type { Outcome } from '@/api/answers';

type Action = { type: string; payload?: unknown };
/** Which request is meant: any of its type, with this payload, or sent from this form. */
type Wanted = Action & { form?: string };

/** Which requests the workers are at just now, and what forms have sent that isn't saved. */
export type RunningRequests = {
  begin(action: Action): void;
  end(action: Action, outcome: Outcome): void;
  /**
   * The newest one: of nearly all types there is no other, since it takes the place of the one before. Those of a golfer
   * who has left don't count.
   */
  find(wanted: Wanted): Action | undefined;
  /** Says from which form a request is about to be sent; others of its kind have other names. */
  sendFrom(form: string, action: Action): void;
  /** What a form has sent, until it is saved: the golfer may leave the form before. */
  unsaved(wanted: Wanted): unknown;
  /** How a request ends; ask before dispatching it, or while it runs. */
  outcomeOf(action: Action): Promise<Outcome>;
  subscribe(listener: () => void): () => void;
};

/** `session` tells which one is open. */
export function createRunningRequests(session: () => string | null): RunningRequests {
  /** Oldest first, each with the session in which it began. */
  const running = new Map<Action, string | null>();
  const forms = new WeakMap<Action, string>();
  let unsaved = { session: null as string | null, sent: new Set<Action>() };
  const waiting = new Map<Action, ((outcome: Outcome) => void)[]>();
  const listeners = new Set<() => void>();
  const tell = () => {
    for (const listener of [...listeners]) listener();
  };
  const isWanted = (action: Action, { type, payload, form }: Wanted) =>
    action.type === type &&
    (payload === undefined || carriesSame(action.payload, payload)) &&
    (form === undefined || forms.get(action) === form);

  /** What forms hold is their golfer's: it goes with the session. */
  function ownUnsaved(): Set<Action> {
    if (unsaved.session !== session()) unsaved = { session: session(), sent: new Set() };
    return unsaved.sent;
  }
  const unsavedOf = (wanted: Wanted) => [...ownUnsaved()].find((action) => isWanted(action, wanted));

  return {
    begin(action) {
      running.set(action, session());
      tell();
    },
    end(action, outcome) {
      running.delete(action);
      const sent = ownUnsaved();
      if (outcome.answer) sent.delete(action);
      for (const resolve of waiting.get(action) ?? []) resolve(outcome);
      waiting.delete(action);
      tell();
    },
    find(wanted) {
      const counts = (began: string | null) => began === null || began === session();
      return [...running].filter(([action, began]) => isWanted(action, wanted) && counts(began)).at(-1)?.[0];
    },
    sendFrom(form, action) {
      const sent = ownUnsaved();
      const before = unsavedOf({ type: action.type, form });
      if (before) sent.delete(before);
      sent.add(action);
      forms.set(action, form);
    },
    unsaved: (wanted) => unsavedOf(wanted)?.payload,
    outcomeOf: (action) => new Promise((resolve) => waiting.set(action, [...(waiting.get(action) ?? []), resolve])),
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
