/*
 * Renders the invitation dialog against the sandbox with a signed-in store and judges it by what
 * its callback receives. `open` mounts it for the first team of the sandbox's world unless another
 * id is given, and hands back the mocked callback. The round, the tees and the holes come by
 * requests, so the tests wait for what they look at before they go on.
 */
import { sandboxForTests, signedInStore, toasts } from '@sandbox/testing';
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { sleep } from '@/core/sleep';
import { TeeUpInvitationModal } from '@/social/invitations/TeeUpInvitationModal';

const sandbox = sandboxForTests();
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

async function open(team = sandbox.current.world.teams[0]?._id ?? '') {
  const { store } = await signedInStore(sandbox);
  const callback = jest.fn();
  render(
    <Provider store={store}>
      <TeeUpInvitationModal teeingUpID={team} callback={callback} />
    </Provider>,
  );
  return callback;
}

test("a yes brings the holes along, from the group's tee unless the golfer takes another", async () => {
  sandbox.play('late@igolf/CourseGPSDetails');
  const callback = await open();
  expect(await screen.findByRole('radio', { name: 'White' })).toBeChecked();
  screen.getByText('Ada Lindqvist');
  fireEvent.press(screen.getByRole('radio', { name: 'Red' }));
  press('JOIN');
  await waitFor(() => expect(callback).toHaveBeenCalledTimes(1));
  // The hole details are taken out first, so that the comparison below pins the remaining four
  // fields exactly.
  const [joins, { holeDetails, ...tee }] = callback.mock.lastCall;
  expect([joins, tee]).toEqual([true, { teeBox: 'Red', teeBoxOrder: 4, gender: 'wmn', commute: 'WALKING' }]);
  expect(holeDetails).toHaveLength(18);
  expect(holeDetails[17]).toEqual({
    tBoxDistance: expect.any(Number),
    startLat: expect.anything(),
    startLon: expect.anything(),
    par: expect.any(Number),
    hcp: expect.any(Number),
  });
});

test('a yes that still waits for the holes counts no more once the question is gone', async () => {
  let answer = () => {};
  const { fetch } = globalThis;
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (address, options) => {
    // Holds back just the request for the positions; `courseHoles` waits for that and the
    // scorecards together, so the yes hangs until `answer` is called.
    if (String(address).includes('CourseGPSDetails')) await new Promise<void>((resolve) => (answer = resolve));
    return fetch(address, options);
  });
  const callback = await open();
  fireEvent.press(await screen.findByRole('radio', { name: 'Red' }));
  press('JOIN');
  screen.unmount();
  // Counted while the request is still held: a greater number afterwards shows that it went on to
  // the sandbox.
  const { length } = sandbox.current.requests;
  answer();
  await waitFor(() => expect(sandbox.current.requests.length).toBeGreaterThan(length));
  // The callback would follow some promises after the request, so a moment passes before its
  // absence is judged.
  await sleep(100);
  expect(callback).not.toHaveBeenCalled();
});

test('an invitation that can not be loaded can only be turned down', async () => {
  const callback = await open('unknown');
  await waitFor(() => expect(toasts()).toEqual(['Failed to load!']));
  // Without a tee `join` stops before it uses up the one answer, which is why the no below still
  // gets through.
  press('JOIN');
  await waitFor(() => expect(toasts()).toContain('Please select Teebox'));
  press('NOT NOW');
  expect(callback.mock.calls).toEqual([[false]]);
});
