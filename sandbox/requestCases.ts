import type { Action } from '@reduxjs/toolkit';
import type { SliceKey } from '@/store/reducers';
import { followStatus } from '@/store/statuses';
import type { World } from './server/world';
import type { Golfer } from './server/world/golfers';
import { sandboxForTests, signedInStore, toasts } from './testing';

type RequestCase = {
  /** The Request to dispatch. */
  request: Action;
  /** What the app server is to receive: "GET user-golf-round/list", with the query. */
  sends: string;
  /** The body that goes along; none unless given. */
  body?: unknown;
  /** Whether the session token goes along; it does unless this says no. */
  session?: false;
  /** What the slice is to hold after the answer; `status` is the family's Success unless this names another. */
  stores: Record<string, unknown>;
  /** What the golfer is told; nothing unless given. */
  toasts?: unknown[];
  /** Who is signed in; the regular golfer unless given. */
  golfer?: Golfer;
};

/**
 * Tests the ordinary families of a slice against the sandbox server, each case with a world of its own, out of which it
 * takes ids: `testRequests('MasterReducer', { 'one round': ({ regular }) => ({ request, sends, stores }) })`.
 */
export function testRequests(key: SliceKey, cases: Record<string, (world: World) => RequestCase>): void {
  describe('requests', () => {
    const sandbox = sandboxForTests();

    test.each(Object.entries(cases))('%s', async (_, caseOf) => {
      const { world, requests } = sandbox.current;
      const expected = caseOf(world);
      const { store, token } = await signedInStore(sandbox, expected.golfer);
      const earlier = requests.length;

      const family = expected.request.type.replace(/Request$/, '');
      const slice = await new Promise((resolve) => {
        const stop = followStatus(store, 'test of requests', key, (status, itsSlice) => {
          if (!status.startsWith(family) || !/(Success|Failure)$/.test(status)) return;
          stop();
          resolve(itsSlice);
        });
        store.dispatch(expected.request);
      });

      const received = requests.slice(earlier).find(({ path }) => path.startsWith('/api/'));
      expect({
        sends: `${received?.method} ${received?.path.replace('/api/', '')}`,
        body: received?.body,
        token: received?.headers['x-access-token'],
      }).toEqual({ sends: expected.sends, body: expected.body, token: expected.session === false ? '' : token });
      expect(slice).toMatchObject({ status: `${family}Success`, ...expected.stores });
      expect(toasts()).toEqual(expected.toasts ?? []);
    });
  });
}
