/*
 * Tests the club settings, from the helpers for texts to the whole screen with a sandbox in place
 * of the server. The first two tests call the helpers directly. The other three open ClubDistance
 * with a signed-in store, work it through roles and labels as a golfer would, and compare the
 * fields with the bag in the sandbox's world. Scenes started with play spoil a request, and are
 * lifted before the one that is to succeed.
 */
import { phone } from '@sandbox/phone';
import { sandboxForTests, signedInStore, toasts, untilEnded } from '@sandbox/testing';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { openScreen } from '@/screens/screenForTests';
import { clubName, getDistanceText } from '@/screens/settings/clubs/bag';
import { ClubDistance } from '@/screens/settings/clubs/ClubDistance';
import type { Store } from '@/store';
import { masterActions } from '@/store/master/slice';
import { profileActions } from '@/store/profile/slice';

const sandbox = sandboxForTests();

/**
 * getByRole throws when several buttons match, so this can't press SAVE while the sheet shows a
 * second one.
 */
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const field = (club: string) => screen.getByLabelText(`${club}, Distance (Y)`);
/**
 * Looks the bag up at each call, so a result kept from earlier can be compared with the present
 * one.
 */
const bag = () => sandbox.current.world.regular.profile.selected_golfclub_ids as { clubId: string; distance: number }[];

/** Waits until the page takes presses again. */
const untilFree = (store: Store) =>
  act(async () => {
    // These are the three requests that make the page busy; another one added there has to be
    // awaited here too.
    await untilEnded(store, profileActions.profiledetailsRequest.type);
    await untilEnded(store, masterActions.clubDistanceRequest.type);
    await untilEnded(store, profileActions.updateProfileRequest.type);
  });

// A wood at 0 would start at -15, which is cut off at 0, and ends at 0 + 10. "Driver" contains
// none of the named types and gets 20 either way: 250 gives 230 to 270.
test.each([
  ['7 Iron', '150', '140 - 155'],
  ['3 Wood', '0', '0 - 10'],
  ['4 Hybrid', '190', '175 - 200'],
  ['P Wedge', '115', '100 - 120'],
  ['Driver', '250', '230 - 270'],
  ['Driver', '', ''],
])('shots with a %s of "%s" yards end within "%s"', (title, yards, text) => {
  expect(getDistanceText(title, yards)).toBe(text);
});

// Only the last of two words is translated, so the "3" stays; "Putter" comes back unchanged.
test('a club is called by its type in Korean, too', () => {
  const korean = { profileDetails: { data: { language: 'ko-US' } } };
  expect(['3 Wood', 'Driver', 'Putter'].map((title) => clubName(title, korean))).toEqual([
    '3 목재',
    '운전사',
    'Putter',
  ]);
});

test('typed yards are saved in metres, with the other clubs as they were; a refused save keeps what was typed', async () => {
  const { store } = await signedInStore(sandbox);
  openScreen({ ClubDistance }, store);
  await waitFor(() => expect(field('7 Iron').props.value).toBe('149'));
  await untilFree(store);
  expect(field('Putter').props.value).toBe('');
  // The letter is dropped on the way, which leaves 250.
  fireEvent.changeText(field('Driver'), '25o0');
  fireEvent.changeText(field('7 Iron'), '');
  const before = bag();

  sandbox.play('refuse@user/update');
  press('SAVE');
  await waitFor(() => expect(toasts()).toEqual(['The sandbox refuses this request.']));
  expect([field('Driver').props.value, field('7 Iron').props.value]).toEqual(['250', '']);
  // The refused request has to end first, as a busy page takes no presses.
  await untilFree(store);
  sandbox.play('');
  press('SAVE');
  await waitFor(() => expect(toasts()).toContain('Clubs distances are updated successfully!'));
  // 250 yards times 0.9144 are 228.6 metres, and the emptied field is stored as 0. The other clubs
  // went from metres to yards and back, so they may be off by less than half a metre.
  const changes = new Map([
    ['club-d', 228.6],
    ['club-7i', 0],
  ]);
  expect(bag()).toEqual(
    before.map(({ clubId, distance }) => ({ clubId, distance: changes.get(clubId) ?? expect.closeTo(distance, 0) })),
  );
});

test('clubs go into the bag with their usual distance and out of it; what was typed beside them is saved', async () => {
  const { store } = await signedInStore(sandbox);
  openScreen({ ClubDistance }, store);
  await waitFor(() => expect(field('7 Iron').props.value).toBe('149'));
  await untilFree(store);
  fireEvent.changeText(field('8 Iron'), '141');
  press('EDIT');
  fireEvent.changeText(await screen.findByLabelText('Search Club'), ' WOOD');
  // The blank and the capitals of the query don't count: 3 Wood and 5 Wood are left. The first is
  // in the bag and goes out, the second comes in.
  expect(screen.getAllByRole('checkbox')).toHaveLength(2);
  fireEvent.press(screen.getByRole('checkbox', { name: '3 Wood' }));
  fireEvent.press(screen.getByRole('checkbox', { name: '5 Wood' }));
  // The page behind has a SAVE button as well; the sheet's comes first.
  const saveSheet = () => fireEvent.press(screen.getAllByRole('button', { name: 'SAVE' })[0] as never);
  sandbox.play('refuse@user/update');
  saveSheet();
  await waitFor(() => expect(toasts()).toEqual(['The sandbox refuses this request.']));
  expect(screen.getByRole('checkbox', { name: '5 Wood' })).toBeChecked();
  await untilFree(store);
  sandbox.play('');
  saveSheet();
  await waitFor(() => expect(field('5 Wood').props.value).toBe('215'));
  expect(field('8 Iron').props.value).toBe('141');
  expect(screen.queryByLabelText('3 Wood, Distance (Y)')).toBeNull();
  // The new club stands second, by the order of the club list and not at the end; 215 yards are
  // about 196.6 metres.
  expect(bag()[1]).toEqual({ clubId: 'club-5w', distance: expect.closeTo(196.6, 1) });
});

test('until the clubs are here, the buttons only ask for them: the saved bag stays', async () => {
  const { store } = await signedInStore(sandbox);
  const before = bag();
  phone.set({ connected: false });
  openScreen({ ClubDistance }, store);
  await waitFor(() => expect(toasts()).toHaveLength(1));
  phone.set({ connected: true });
  // The connection is back, but this answer brings no usable clubs, so SAVE still has nothing to
  // save and merely asks.
  sandbox.play('incomplete@user/golfclub');
  await press('SAVE');
  await untilFree(store);
  sandbox.play('');
  press('EDIT');
  await screen.findByLabelText('7 Iron, Distance (Y)');
  // Compared by identity: the very same array must still be there.
  expect(bag()).toBe(before);
});
