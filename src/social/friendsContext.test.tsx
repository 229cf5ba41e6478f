/*
 * Runs the operations that screens get from the social side against a sandboxed phone and server.
 * The tests go from the phone book over reviews, sharing and invitations to tournaments and what
 * is cleared for the next golfer. They share one sandbox and one link, and read the outcome from
 * the requests sent, from what the phone recorded and from the shared values. Much of it happens
 * only after a delay, so link.pass has to let time go by before the outcome is checked.
 */
import { phone } from '@sandbox/phone';
import { sandboxForTests, toasts } from '@sandbox/testing';
import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { LocalStorageService } from '@/core/LocalStorageService';
import { deviceState } from '@/device/deviceState';
import { deviceLinkForTests } from '@/device/link/deviceLinkForTests';
import type { PhoneContact } from '@/native/contacts/types';
import { checkContacts, keptContacts } from '@/social/contacts';
import { friendsOperations as friends } from '@/social/friendsContext';
import { invitations } from '@/social/invitations/invitations';
import { entry } from '@/social/joining/entry';
import { useFriendsContext } from '@/social/useFriendsContext';
import { authActions } from '@/store/auth/slice';
import { profileActions } from '@/store/profile/slice';

const sandbox = sandboxForTests();
const link = deviceLinkForTests(sandbox);

describe('the phone book', () => {
  // A function, so that each check filters the requests made up to that moment.
  const sent = () => sandbox.current.requests.filter(({ path }) => path.endsWith('contact/check'));

  test('is checked number by number, each once, and the answer stays on the phone until somebody else signs in', async () => {
    // Five numbers come down to two: "ask" has no digits, and Twin's 1-217-555-0111 is the first
    // number written differently. "Nobody" has no number and adds nothing.
    phone.set({
      contacts: [
        { givenName: '김', familyName: '민준', numbers: ['+1 (217) 555-0111', '٢١٧ ٥٥٥ ٠١١٥', 'ask'] },
        { givenName: 'Twin', numbers: ['1-217-555-0111'] },
        { givenName: 'Nobody' },
      ] satisfies { givenName: string; familyName?: string; numbers?: PhoneContact['numbers'] }[],
    });
    const known = await checkContacts();
    // Numbers go out in plain digits, the Arabic ones converted too, and a leading 1 stays where
    // it was written. Both carry the full name of the one contact they belong to.
    expect(sent()[0]?.body).toEqual({
      contacts: ['12175550111', '2175550115'].map((number) => ({ phone: number, name: '김 민준', is_user: false })),
    });

    // The answer is joined again with the number as the phone book writes it, which the request
    // didn't contain.
    expect(known).toMatchObject([
      { name: '김 민준', status: 'friend', is_user: true, written: '+1 (217) 555-0111' },
      { phone: '2175550115', written: '٢١٧ ٥٥٥ ٠١١٥' },
    ]);
    expect(await keptContacts()).toMatchObject(known ?? []);
    // An emptied phone book gives null rather than an empty list, and the two contacts kept from
    // the earlier check survive it.
    phone.set({ contacts: [] });
    expect([await checkContacts(), (await keptContacts()).length]).toEqual([null, 2]);

    friends.clearState();
    expect(await keptContacts()).toEqual([]);
  });

  test.each([
    ['may not be read', { contactsPermission: 'refused' as const }, 'Unable to get your contacts'],
    ['is empty', { contacts: [] }, 'Contact list is empty.'],
    ['can be read but not sent', { connected: false }, 'Please connect with internet!'],
  ])('that %s sends nothing, of which the golfer hears', async (_, circumstances, words) => {
    phone.set(circumstances);
    expect(await checkContacts()).toBeNull();
    // The reason may come as an alert or as a toast, so the alert's title is looked at first and
    // the toast only where there is none.
    expect([sent(), phone.alerts[0]?.title ?? toasts()[0]]).toEqual([[], words]);
  });
});

test('the phone book of a golfer who signs out while it is read goes to nobody', async () => {
  const { length } = sandbox.current.requests;
  // Not awaited yet: the token has to change while the phone book is still being read. The result
  // is then null, and the number of requests stays as it was before.
  const asked = checkContacts();
  link.store.dispatch(authActions.getTokenSuccess('session of another golfer'));
  expect([await asked, sandbox.current.requests.length]).toEqual([null, length]);
});

describe('a review of the app', () => {
  // The extra second puts the moment just past the full number of days. An account of 7 days and a
  // second is still too young, one of 8 days and a second is old enough.
  const daysAgo = (days: number) => new Date(Date.now() - days * 86_400_000 - 1000).toISOString();

  test.each([
    ['due after eight days', 8, undefined, 'yes', 1],
    ['not due after seven days', 7, undefined, 'yes', 0],
    ['due a month and a day after the last one', 400, 31, 'yes', 1],
    ['not due a month after the last one', 400, 30, 'yes', 0],
    ['not due where the server has switched it off', 400, undefined, 'no', 0],
  ])('is %s', async (_, age, last, control, times) => {
    const answer = link.store.getState().ProfileReducer.profileDetails;
    const controls = { ...answer?.data.controls, android_rate_this_app: control };
    const data = { ...answer?.data, createdAt: daysAgo(age), controls };
    link.store.dispatch(profileActions.profiledetailsSuccess({ ...answer, data }));
    // Without a date nothing is stored, which stands for a golfer who has never been asked.
    if (last) await LocalStorageService.setItem('REVIEW_GIVEN', daysAgo(last));
    const isAvailable = jest.fn();
    await friends.isReviewAvailable(isAvailable);
    await friends.askForReview();
    // The review comes with a delay, so even where it is due none has been asked for yet.
    expect(phone.reviewsAsked).toBe(0);
    await link.pass(3000);
    expect([isAvailable.mock.calls.length, phone.reviewsAsked]).toEqual([times, times]);
    // It has just been asked for.
    await friends.askForReview();
    await link.pass(3000);
    // Asking again adds nothing: the count stays at 1 where a review was due, and at 0 elsewhere.
    expect(phone.reviewsAsked).toBe(times);
  });
});

test('the words of invitation carry the code as it is; Android is taken at its word, an iPhone tells what became of them', async () => {
  // In a replacement string "$&" stands for the matched text. A code put into the phrase by a
  // plain replace would come out changed, so this one shows that it is inserted literally.
  const shared = friends.shareApp('$& CV_AB12345678');
  await link.pass(100);
  expect(phone.shared[0]?.message).toMatch(/^Play a round with me: .*\/t\/\$& CV_AB12345678$/);
  await shared;
  await link.pass(3000);
  expect(toasts()).toEqual(['Round link copied.']);

  phone.set({ os: 'ios' });
  const next = friends.shareApp('Ada');
  await link.pass(100);
  // The alert has to be open before it can be answered, hence the short wait above. After "Cancel"
  // the list of toasts still holds only the one from the first share.
  phone.answerAlert('Cancel');
  await next;
  await link.pass(3000);
  expect(toasts()).toEqual(['Round link copied.']);
});

test('one question at a time: a second invitation stays a notification, and a round on the watch comes first', () => {
  friends.openInvitationModal('first');
  friends.openInvitationModal('second');
  expect(invitations.get('teeingUpID')).toBe('first');
  // Closes the first invitation. Otherwise the third would be turned away because of that one, and
  // the check would say nothing about the round on the watch.
  friends.clearState();
  deviceState.set('showRoundStartKestrinModal', true);
  friends.openInvitationModal('third');
  expect(invitations.get('teeingUpID')).toBeNull();
});

test('each way into a tournament begins with the first round, and only its card knows where that is played', async () => {
  // The blanks around the code are there to be trimmed: the device gets "ABCD1234".
  friends.joinLeaderBoard(' ABCD1234 ', true, { courseLatitude: 40, courseLongitude: -105 });
  await link.pass(800);
  const values = () => [entry.get('sheet'), entry.get('skipCode'), entry.get('courseLatitude')];
  expect([deviceState.get('tournamentCode'), ...values()]).toEqual(['ABCD1234', 'join', true, 40]);
  // Leaves a later round behind on purpose, so that the 1 expected below can only come from
  // opening the leaderboard. The latitude of 40 from the card likewise has to go back to 0.
  entry.set('roundSequence', 2);
  friends.openLeaderBoard(true, true);
  await link.pass(800);
  expect([...values(), entry.get('roundSequence')]).toEqual(['check', false, 0, 1]);
  friends.openLeaderBoard(false);
  expect(entry.get('sheet')).toBeNull();
});

test("the next golfer finds none of the former one's friends, players and guests", () => {
  const wrapper = ({ children }: { children: ReactNode }) => <Provider store={link.store}>{children}</Provider>;
  const { result: page } = renderHook(useFriendsContext, { wrapper });
  const friend = { _id: '1', name: 'Ada', phone: '1', profile_image: '', is_user: true };
  act(() => {
    page.current.setMyFriends([friend]);
    page.current.addGroupUser([friend]);
    page.current.setGuest({ 1: { name: 'Gus', phone: '1', country_code: '+1' } });
  });
  expect(page.current).toMatchObject({
    getMyFriends: [friend],
    groupUser: [friend],
    guestUser: { 1: { name: 'Gus' } },
  });
  // Friends are kept in the store, players and guests among the round's players. One call has to
  // empty both, and the hook has to render the change.
  act(() => page.current.clearState());
  expect(page.current).toMatchObject({ getMyFriends: [], groupUser: [], guestUser: {} });
});
