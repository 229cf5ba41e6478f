/*
 * Runs the linking sheet, the course list and the catalogue's functions against a sandbox server,
 * with a real store behind the components. The helpers sign a golfer in, render a part and work it
 * through its labels and button names, as a golfer would. Two tests replace fetch: one loses an
 * answer after the server has taken the request, the other feeds in malformed answers.
 */
import { phone } from '@sandbox/phone';
import { sandboxForTests, signedInStore } from '@sandbox/testing';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { findCourses, findTees } from '@/screens/handicap/courseCatalogue';
import { USGAConnect } from '@/screens/handicap/USGAConnect';
import { USGACourseList } from '@/screens/handicap/USGACourseList';
import type { Store } from '@/store';

const sandbox = sandboxForTests();
/**
 * A function, so that each call reads the alerts shown up to then.
 */
const alerts = () => phone.alerts.map(({ message }) => message);
/**
 * The async act lets promises that the press has set off settle before the test goes on.
 */
const press = (name: string) => act(async () => fireEvent.press(screen.getByRole('button', { name })));
const type = (name: string, text: string) => fireEvent.changeText(screen.getByLabelText(name), text);

/**
 * Waits for the handicap token before rendering, since the course search reads it from the store
 * when it asks. The default golfer is looked up at each call, when the sandbox of the running test
 * is there.
 */
async function show(part: React.ReactElement, golfer = sandbox.current.world.regular) {
  const { store } = await signedInStore(sandbox, golfer);
  await waitFor(() => expect(store.getState().UsgaReducer.usgaToken).toEqual(expect.any(String)));
  render(part, { wrapper: ({ children }) => <Provider store={store as Store}>{children}</Provider> });
}

test('the sheet of the link stays open until the golfer is linked', async () => {
  const { newcomer, handicaps } = sandbox.current.world;
  const onBackPress = jest.fn();
  await show(<USGAConnect visible onBackPress={onBackPress} />, newcomer);
  await press('SYNC HANDICAP');
  type('Email', 'nora@golfers');
  await press('SEND REQUEST');
  type('Email', ` ${newcomer.profile.email} `);
  await press('SEND REQUEST');
  expect(alerts()).toEqual([
    'Please Send The Request Before Sync Handicap!',
    'Please enter valid email!',
    'Please Enter Handicap ID',
  ]);

  // The dash and the space are dropped while typing, which leaves seven digits.
  type('Handicap ID', '100-00 01');
  expect(screen.getByLabelText('Handicap ID')).toHaveProp('value', '1000001');
  await press('SEND REQUEST');
  await screen.findByRole('button', { name: 'RESEND REQUEST' });
  await waitFor(() => expect(alerts()).toContain('Request has been sent!'));
  // The request succeeded, yet the sheet must not ask to be hidden: that is kept for the sync
  // below, which reports the link with a single false.
  expect(onBackPress).not.toHaveBeenCalled();

  for (const record of handicaps) record.accessFrom = 0;
  await press('SYNC HANDICAP');
  await waitFor(() => expect(onBackPress.mock.calls).toEqual([[false]]));
});

test('a link whose answer was lost shows once the sheet opens again', async () => {
  const { newcomer, handicaps } = sandbox.current.world;
  for (const record of handicaps) record.accessFrom = 0;
  const onBackPress = jest.fn();
  await show(<USGAConnect visible onBackPress={onBackPress} />, newcomer);
  const { fetch } = globalThis;
  const lossy = jest.spyOn(globalThis, 'fetch').mockImplementation(async (address, options) => {
    const answer = await fetch(address, options);
    // Thrown after the real call has come back, so the server has saved the link and only the app
    // doesn't know.
    if (String(address).includes('user/update-profile')) throw new TypeError('Network request failed');
    return answer;
  });
  type('Email', String(newcomer.profile.email));
  type('Handicap ID', '1000001');
  await press('SEND REQUEST');
  await waitFor(() => expect(alerts()).toEqual(['No answer came: it may not have arrived. Please try again.']));
  expect(onBackPress).not.toHaveBeenCalled();
  lossy.mockRestore();

  // Closing and opening again makes the sheet ask for the profile. The ID seen afterwards comes
  // from there: opening without a stored address empties the typed draft.
  screen.rerender(<USGAConnect onBackPress={onBackPress} />);
  screen.rerender(<USGAConnect visible onBackPress={onBackPress} />);
  await waitFor(() => expect(screen.getByLabelText('Handicap ID')).toHaveProp('value', '1000001'));
});

test('a course is found by its name and brings the tees that are rated for the golfer', async () => {
  const onCourseSelect = jest.fn();
  const onCourseTeebox = jest.fn();
  await show(<USGACourseList visible onCourseSelect={onCourseSelect} onCourseTeebox={onCourseTeebox} />);
  // The list begins with no courses rather than as loading, so the empty text shows before any
  // search.
  screen.getByText('No Course Name found');
  // Five letters, one more than the search needs.
  type('SEARCH BY COURSE NAME', 'Alder');
  fireEvent.press(await screen.findByRole('button', { name: /^Alder Hollow/ }));
  expect(onCourseSelect).toHaveBeenCalledWith(expect.objectContaining({ CourseName: 'Alder Hollow Golf Course' }));
  // The course is reported at once on the press, the tees only when their own request is answered.
  await waitFor(() => expect(onCourseTeebox).toHaveBeenCalled());
  const [tees] = onCourseTeebox.mock.calls[0];
  // Comparing sets proves two things: no other gender is among the tees, and there is at least one
  // tee.
  expect(new Set(tees.map(({ Gender }: { Gender: string }) => Gender))).toEqual(new Set(['Male']));
});

test('of an odd answer only what can be chosen is listed', async () => {
  const larch = { CourseID: 6, CourseName: 'Larch Hill' };
  // Only the last entry has both an ID and a name. In the next answer the list is an object, which
  // counts as empty, and in the third it is text, which gives undefined rather than an empty list.
  const courses = [null, { CourseID: 5 }, larch];
  const answers = [{ courses }, { courses: {} }, { TeeSets: 'none' }];
  // Makes a new Response for each call, because a body can be read only once.
  jest.spyOn(globalThis, 'fetch').mockImplementation(async () => new Response(JSON.stringify(answers.shift())));
  expect(await findCourses('Larch', 'token')).toEqual([larch]);
  expect(await findCourses('Larch', 'token')).toEqual([]);
  expect(await findTees(6, 'M', 'token')).toBeUndefined();
});
