/*
 * Drives the posting hook without its form, calling it in the order in which the form and the
 * course list would: wish, holes and score type, then course, tees and tee. Each test then looks
 * at the choices, at the record that the hook gives for a course, or at the alerts. The last test
 * checks the complaint about a course's tee sets on its own.
 */
import { phone } from '@sandbox/phone';
import type { WorldCourse } from '@sandbox/server/world/courses';
import { sandboxForTests, signedInStore, toasts } from '@sandbox/testing';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { complaintAboutCourse } from '@/screens/handicap/posting';
import { usePosting } from '@/screens/handicap/usePosting';

const sandbox = sandboxForTests();
const course = { CourseID: 50_001, CourseName: 'Alder Hollow Golf Course', State: 'IL', FacilityID: 60_001 };
const teeSet = { TeeSetRatingName: 'White', TeeSetRatingId: 500_012, Gender: 'Male' } as const;
/**
 * Title and message are joined without a space, which is why a pattern below begins with
 * "WarningYou".
 */
const alerts = () => phone.alerts.map(({ title, message }) => title + message);

/** A form in which nothing is missing but the course and its tee. */
async function openPosting() {
  const { store } = await signedInStore(sandbox);
  await waitFor(() => expect(store.getState().UsgaReducer.usgaToken).toEqual(expect.any(String)));
  const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>;
  const { result } = renderHook(usePosting, { wrapper });
  act(() => result.current.want(true));
  act(() => result.current.change({ holes: 18, scoreType: 'H' }));
  // Returns the holder and not its current value, which is replaced at each render; tests read
  // posting.current afresh after every act.
  return result;
}

test('the record has the places of all holes by difficulty, and goes with the wish to post', async () => {
  const posting = await openPosting();
  act(() => posting.current.chooseCourse(course));
  act(() => posting.current.takeTeeSets([teeSet]));
  act(() => posting.current.chooseTeeSet(teeSet));
  const [home] = sandbox.current.world.courses;
  // The places of the holes are fetched after the choice, so the record is looked at until they
  // are there.
  await waitFor(() =>
    expect(posting.current.of('C')?.allocations).toEqual(home?.holes.map(({ strokeIndex }) => strokeIndex)),
  );
  act(() => posting.current.want(false));
  expect(posting.current.of('C')).toBeNull();
  act(() => posting.current.want(true));
  // The score type is still there without being chosen again: withdrawing the wish holds the
  // record back but keeps the choices.
  expect(posting.current.of('C')).toMatchObject({ details: { igolfCourseId: 'C', scoreType: 'H' } });
});

test('only the last choice counts; a course that the service has lost says so', async () => {
  const posting = await openPosting();
  act(() => posting.current.chooseCourse(course));
  // Chosen before the first course is answered. Exactly one alert and empty allocations show that
  // the first answer was not taken over.
  act(() => posting.current.chooseCourse({ ...course, CourseID: 1 }));
  await waitFor(() => expect(alerts()).toEqual([expect.stringContaining('could not be found')]));
  expect(posting.current.choices).toMatchObject({ course: { CourseID: 1 }, allocations: null });

  phone.set({ connected: false });
  act(() => posting.current.chooseTeeSet(teeSet));
  await waitFor(() => expect(toasts()).toEqual(['Please connect with internet!']));
  // Offline there is still a record, only without the places of the holes.
  expect(posting.current.of('C')).toMatchObject({ allocations: null });
});

test('a course without enough holes is refused, and its tees come too late', async () => {
  const posting = await openPosting();
  const [home] = sandbox.current.world.courses as [WorldCourse];
  // Six holes are too few for the 18 that openPosting has chosen.
  const shortened = jest.replaceProperty(home, 'holes', home.holes.slice(0, 6));
  act(() => posting.current.chooseCourse(course));
  await waitFor(() => expect(alerts()).toEqual([expect.stringMatching(/^WarningYou are playing for 18 .* a 6 holes/)]));
  // The tees of the refused course arrive after the refusal and must not bring it back.
  act(() => posting.current.takeTeeSets([teeSet]));
  expect(posting.current.choices).toMatchObject({ course: null, teeSets: [] });
  shortened.restore();
});

// Without a tee set, or with one that lacks its number of holes, the complaint shows a dash for
// the number. Nine holes pass even though 18 are asked for.
test.each([
  [[], 'selected a - holes course'],
  [[{ TeeSetRatingId: 1 }], 'selected a - holes course'],
  [[{ TeeSetRatingId: 1, HolesNumber: 9 }], undefined],
])('a course with the tee sets %j: %s', (teeSets, complaint) => {
  // With an expected text both sides are true. With undefined, the left side is undefined only if
  // there is no complaint at all, since any text includes the empty one and would give true.
  expect(complaintAboutCourse(teeSets, 18)?.includes(complaint ?? '')).toBe(complaint && true);
});
