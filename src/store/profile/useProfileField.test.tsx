/*
 * Draws two profile fields on one page over a signed-in store and follows their saves from the tap
 * to the sandbox's profile. The first test holds back the answers to see what shows meanwhile; the
 * second makes a save fail in three ways. Both compare what the hook returns with the toasts,
 * since a choice is shown before the server has it and must give way if the save fails.
 */
import { phone } from '@sandbox/phone';
import { sandboxForTests, signedInStore, toasts } from '@sandbox/testing';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import type { Store } from '@/store';
import { useProfileField } from '@/store/profile/useProfileField';

const sandbox = sandboxForTests();

/** Two fields on one page: the second without the server's word on a success. */
function draw(store: Store) {
  const fields = () => ({
    hand: useProfileField<'right' | 'left'>('handSide'),
    share: useProfileField<boolean>('customize_settings.round_comunity_share', { quiet: true }),
  });
  const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>;
  return renderHook(fields, { wrapper }).result;
}
type Page = ReturnType<typeof draw>;
const idle = (page: Page) =>
  waitFor(() => expect([page.current.hand.busy, page.current.share.busy]).toEqual([false, false]));

const sent = () =>
  sandbox.current.requests.filter(({ path }) => path.endsWith('update-profile')).map(({ body }) => body);

/** Lets no answer in before it is called. */
function holdAnswers(): () => void {
  // Taken before the spy is set: inside the mock, `globalThis.fetch` is the mock itself and would
  // call itself without end.
  const { fetch } = globalThis;
  let letThrough = () => {};
  const allowed = new Promise<void>((resolve) => {
    letThrough = resolve;
  });
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (...request) => {
    // The request goes out at once and only its answer is held, so the server may already have
    // saved a choice that the page still shows as busy.
    const answer = await fetch(...request);
    await allowed;
    return answer;
  });
  return letThrough;
}

test('a choice shows at once; of quick taps on several fields the last of each is kept, and none waits for long', async () => {
  const { store } = await signedInStore(sandbox);
  const page = draw(store);
  const letThrough = holdAnswers();
  // `void` drops the promise, which can't resolve while the answers are held; awaiting it here
  // would hang the test.
  for (const hand of ['left', 'right', 'left', 'right', 'left'] as const) act(() => void page.current.hand.save(hand));
  for (const share of [true, false, true]) act(() => void page.current.share.save(share));
  expect(page.current).toMatchObject({ hand: { value: 'left', busy: true }, share: { value: true, busy: true } });

  letThrough();
  await idle(page);
  expect(page.current).toMatchObject({ hand: { value: 'left' }, share: { value: true } });
  expect(sandbox.current.world.regular.profile).toMatchObject({
    handSide: 'left',
    customize_settings: { metrics: 'yards', round_comunity_share: true },
  });
  // Five taps and three make eight saves; at most four requests may carry them, so taps made
  // during a request have to be merged.
  expect(sent().length).toBeLessThanOrEqual(4);
  await waitFor(() => expect(toasts()).toEqual(['Your profile has been updated.']));
});

test.each([
  ['the server refuses', () => sandbox.play('refuse'), 'The sandbox refuses this request.'],
  [
    'the server refuses without a word',
    () => jest.spyOn(globalThis, 'fetch').mockImplementationOnce(async () => Response.json({ type: 'error' })),
    'Something went wrong',
  ],
  ['there is no connection', () => phone.set({ connected: false }), 'Please connect with internet!'],
])('when %s the golfer is told and sees what is really saved', async (_, fail, message) => {
  const { store } = await signedInStore(sandbox);
  const page = draw(store);
  // Comes after the sign-in, which needs its own answers.
  fail();
  let isSaved: boolean | undefined;
  await act(async () => {
    isSaved = await page.current.share.save(true);
  });
  expect([isSaved, toasts()]).toEqual([false, [message]]);
  expect(page.current.share).toMatchObject({ value: undefined, busy: false });
});
