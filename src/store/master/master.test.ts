import { sandboxForTests, signedInStore, toasts, untilStatus } from '@sandbox/testing';
import { authActions } from '@/store/auth/slice';
import { masterActions } from '@/store/master/slice';

const sandbox = sandboxForTests();

test('the analytics permission is kept until the golfer signs out; a refusal says why and keeps the earlier one', async () => {
  const { store } = await signedInStore(sandbox);
  store.dispatch(masterActions.checkPermissionRequest());
  const { checkPermissionResponse } = await untilStatus(store, 'MasterReducer', 'Master/checkPermissionSuccess');
  expect(checkPermissionResponse).toMatchObject({ type: 'success' });

  sandbox.play('refuse');
  store.dispatch(masterActions.checkPermissionRequest());
  const refused = await untilStatus(store, 'MasterReducer', 'Master/checkPermissionFailure');
  expect(refused).toMatchObject({ checkPermissionResponse, error: { type: 'error' } });
  expect(toasts()).toEqual(['The sandbox refuses this request.']);

  store.dispatch(authActions.logoutRequest());
  await untilStatus(store, 'AuthReducer', 'Auth/logoutSuccess');
  expect(store.getState().MasterReducer.checkPermissionResponse).toBeNull();
});
