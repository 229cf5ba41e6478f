import { NavigationContext } from '@react-navigation/native';
import type { Action } from '@reduxjs/toolkit';
import { useCallback, useContext, useEffect, useLayoutEffect, useRef, useSyncExternalStore } from 'react';
import type { Outcome } from '@/api/answers';
import { useIsOpen } from '@/core/useIsOpen';
import { useLasting } from '@/core/useLasting';
import type { SliceKey, Status, StoreState } from '@/store';
import type { FamilyName, RequestPayload } from '@/store/families';
import { useAppStore } from '@/store/hooks';
import { followStatus } from '@/store/statuses';

type Moment = {
  /**
   * Nothing is handled while another screen covers this one. When it shows again, it looks once at what is current then,
   * if anything has happened.
   */
  whileFocused?: boolean;
};

/**
 * How a screen acts on what the workers did: `handle` runs once for each new status of the slice while the screen is
 * open, in order, however many actions one moment brings. Of several open ones with the same `kind`, as a rule the
 * screen's name, only the last acts. For what the screen itself asks for, `useRequest` is simpler.
 */
export function useStatus<Key extends SliceKey>(
  kind: string,
  key: Key,
  handle: (status: Status<Key>, slice: StoreState[Key]) => void,
  { whileFocused = false }: Moment = {},
): void {
  const store = useAppStore();
  const act = useLasting(handle);
  const onceInFront = useOnceInFront();
  // Before any effect of the screen, which may dispatch its first request there.
  useLayoutEffect(
    () =>
      followStatus(store, kind, key, (status, slice) => {
        if (!whileFocused) {
          act(status, slice);
          return;
        }
        onceInFront(
          () => act(status, slice),
          () => act(store.getState()[key].status as Status<Key>, store.getState()[key]),
        );
      }),
    [store, kind, key, whileFocused, onceInFront, act],
  );
}

// biome-ignore lint/suspicious/noExplicitAny: the actions of any slice.
type AnyActions = Record<string, any>;
/** The slice that actions belong to: their types begin with its name. */
type KeyOf<Actions> = Actions[keyof Actions] extends { type: `${infer Name}/${string}` }
  ? `${Name}Reducer` & SliceKey
  : never;
type Sending<Slice, Payload> = Moment & {
  /**
   * What tells this form from others that send the same, such as the id of the record that it changes. The golfer may leave
   * it before the answer: it takes up a request of its own that still runs, and has in `unsaved` what was never saved.
   */
  form?: string;
  /** The server has done what this screen asked for with `sent`; the slice holds its answer. */
  success?: (slice: Slice, sent: Payload) => void;
  failure?: (slice: Slice, sent: Payload) => void;
};

/**
 * One family of requests, for a screen that sends them: `send` starts one, and `busy` is true until its worker has
 * ended, whoever started it; for a form, those of other forms don't count. What became of other screens' requests
 * doesn't reach `success` and `failure`.
 */
export function useRequest<Actions extends AnyActions, Name extends string & FamilyName<Actions>>(
  actions: Actions,
  name: Name,
  { form, success, failure, whileFocused }: Sending<StoreState[KeyOf<Actions>], RequestPayload<Actions, Name>> = {},
): {
  busy: boolean;
  send: (...payload: Parameters<Actions[`${Name}Request`]>) => void;
  unsaved?: RequestPayload<Actions, Name>;
} {
  const store = useAppStore();
  const request = actions[`${name}Request`];
  const key = `${request.type.split('/')[0]}Reducer` as KeyOf<Actions>;
  const busy = useIsRunning(actions, name, { form });
  const unsaved = form === undefined ? undefined : store.running.unsaved({ type: request.type, form });

  const onceInFront = useOnceInFront();
  const lastOutcome = useRef<Outcome>({});
  const isOpen = useIsOpen();
  const tell = useLasting((isDone: boolean, sent: RequestPayload<Actions, Name>) =>
    (isDone ? success : failure)?.(store.getState()[key], sent),
  );
  const tellInTime = useLasting((act: () => void) => (whileFocused ? onceInFront(act, act) : act()));

  const follow = useCallback(
    (action: Action & { payload?: unknown }) => {
      store.running.outcomeOf(action).then((outcome) => {
        const isReplaced = !outcome.answer && outcome.failure === undefined;
        // Pressed twice, a button gets the same outcome twice.
        if (isReplaced || outcome === lastOutcome.current || !isOpen.current) return;
        lastOutcome.current = outcome;
        const sent = action.payload as RequestPayload<Actions, Name>;
        tellInTime(() => tell(Boolean(outcome.answer), sent));
      });
    },
    [store, isOpen, tell, tellInTime],
  );
  useEffect(() => {
    const earlier = form !== undefined && store.running.find({ type: request.type, form });
    if (earlier) follow(earlier);
  }, [store, request, form, follow]);

  const send = useCallback(
    (...payload: Parameters<Actions[`${Name}Request`]>) => {
      const action = request(...payload);
      if (form !== undefined) store.running.sendFrom(form, action);
      follow(action);
      store.dispatch(action);
    },
    [store, request, form, follow],
  );
  return { busy, send, unsaved: unsaved as RequestPayload<Actions, Name> | undefined };
}

/**
 * Whether any worker of a family is at work, for screens that wait for what others have asked for; or one at the very
 * request that has this payload, or was sent from this form.
 */
export function useIsRunning<Actions extends AnyActions, Name extends string & FamilyName<Actions>>(
  actions: Actions,
  name: Name,
  request: { payload?: RequestPayload<Actions, Name>; form?: string } = {},
): boolean {
  const store = useAppStore();
  const running = () => store.running.find({ ...request, type: actions[`${name}Request`].type }) !== undefined;
  return useSyncExternalStore(store.running.subscribe, running, running);
}

/**
 * Does something now if the screen is in front. Otherwise the last thing that came to be done later is done once the
 * screen shows again.
 */
function useOnceInFront(): (now: () => void, later: () => void) => void {
  const navigation = useContext(NavigationContext);
  const waiting = useRef<(() => void) | null>(null);
  useEffect(
    () =>
      navigation?.addListener('focus', () => {
        const act = waiting.current;
        waiting.current = null;
        act?.();
      }),
    [navigation],
  );
  return useCallback(
    (now, later) => {
      if (navigation?.isFocused() ?? true) now();
      else waiting.current = later;
    },
    [navigation],
  );
}
