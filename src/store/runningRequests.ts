import type { Outcome } from '@/api/answers';

type Action = { type: string; payload?: unknown };
/** Which request is meant: any of its type, with this payload, or sent from this form. */
type Wanted = Action & { form?: string };

/** Which requests the workers are at just now, and what forms have sent that isn't saved. `session` tells which is open. */
export function createRunningRequests(session: () => string | null) {
  /** Oldest first, each with the session in which it began. */
  const running = new Map<Action, string | null>();
  /** What each form has sent last, until it is saved. It is its golfer's, and goes with the session. */
  const forms = new Map<string, { action: Action; owner: string | null }>();
  const waiting = new Map<Action, ((outcome: Outcome) => void)[]>();
  const listeners = new Set<() => void>();
  const tell = () => {
    for (const listener of [...listeners]) listener();
  };
  const nameOf = ({ type, form }: Wanted) => `${type} ${form}`;
  const isWanted = (action: Action, wanted: Wanted) =>
    action.type === wanted.type &&
    (wanted.payload === undefined || carriesSame(action.payload, wanted.payload)) &&
    (wanted.form === undefined || forms.get(nameOf(wanted))?.action === action);

  return {
    begin(action: Action) {
      running.set(action, session());
      tell();
    },
    end(action: Action, outcome: Outcome) {
      running.delete(action);
      for (const [name, sent] of forms) if (outcome.answer && sent.action === action) forms.delete(name);
      for (const resolve of waiting.get(action) ?? []) resolve(outcome);
      waiting.delete(action);
      tell();
    },
    /**
     * The newest one: of nearly all types there is no other, since it takes the place of the one before. Those of a golfer
     * who has left don't count.
     */
    find(wanted: Wanted): Action | undefined {
      const counts = (began: string | null) => began === null || began === session();
      return [...running].filter(([action, began]) => isWanted(action, wanted) && counts(began)).at(-1)?.[0];
    },
    /** Says from which form a request is about to be sent; others of its kind have other names. */
    sendFrom(form: string, action: Action) {
      forms.set(nameOf({ type: action.type, form }), { action, owner: session() });
    },
    /** What a form has sent, until it is saved: the golfer may leave the form before. */
    unsaved(wanted: Wanted): unknown {
      const sent = forms.get(nameOf(wanted));
      return sent?.owner === session() ? sent.action.payload : undefined;
    },
    /** How a request ends; ask before dispatching it, or while it runs. */
    outcomeOf: (action: Action) =>
      new Promise<Outcome>((resolve) => waiting.set(action, [...(waiting.get(action) ?? []), resolve])),
    subscribe(listener: () => void) {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
  };
}

export type RunningRequests = ReturnType<typeof createRunningRequests>;

/** What uploads hold can't be compared. */
function carriesSame(one: unknown, other: unknown): boolean {
  return !(one instanceof FormData) && JSON.stringify(one) === JSON.stringify(other);
}
