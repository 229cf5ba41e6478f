import { whenConnected } from '@/core/connectionrequest';
import type { Store } from '@/store';
import { selectSessionToken } from '@/store/auth/selectors';
import { profileActions } from '@/store/profile/slice';
import { followStatus } from '@/store/statuses';

/** What fields of the profile get, by their names in a form ("customize_settings.metrics"); null empties one. */
export type ProfileFields = Readonly<Record<string, string | number | boolean | null>>;

type Save = { fields: ProfileFields; isSaved: Promise<boolean> };
type Queue = {
  last: Promise<unknown>;
  /** Those that haven't gone out yet, by the names of their fields. */
  waiting: Map<string, Save>;
};
const queues = new WeakMap<Store, Queue>();

/**
 * Saves fields of the profile, without a word when `quiet`, and tells whether the server has them. One save follows the
 * other, for each answer brings the whole profile; only the last of several values waits for its turn.
 */
export function saveFields(store: Store, fields: ProfileFields, quiet: boolean): Promise<boolean> {
  const queue = queues.get(store) ?? { last: Promise.resolve(), waiting: new Map() };
  queues.set(store, queue);
  const names = Object.keys(fields).join();
  const earlier = queue.waiting.get(names);
  if (earlier) {
    earlier.fields = fields;
    return earlier.isSaved;
  }

  const session = selectSessionToken(store.getState());
  const isSaved = queue.last.then(async () => {
    queue.waiting.delete(names);
    let answer: Promise<boolean> | undefined;
    // The next golfer's profile is none of its business.
    if (selectSessionToken(store.getState()) === session) {
      await whenConnected(() => {
        answer = send(store, { ...save.fields, isDisplayToast: !quiet });
      });
    }
    return answer ?? false;
  });
  const save: Save = { fields, isSaved };
  queue.waiting.set(names, save);
  queue.last = isSaved;
  return isSaved;
}

function send(store: Store, update: Parameters<typeof profileActions.saveFieldsRequest>[0]): Promise<boolean> {
  return new Promise((resolve) => {
    const action = profileActions.saveFieldsRequest(update);
    let isSaved = false;
    const stopFollowing = followStatus(store, 'saveFields', 'ProfileReducer', (status) => {
      if (status === 'Profile/saveFieldsSuccess') isSaved = true;
    });
    const stopWatching = store.running.subscribe(() => {
      if (store.running.ofType(action.type)) return;
      stopFollowing();
      stopWatching();
      resolve(isSaved);
    });
    store.dispatch(action);
  });
}
