import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { builtInCourse, type Course, loadingCourse } from '@/core/defaultCourse';
import { run } from '@/core/run';
import { createStore } from '@/store';
import {
  changeCurrentCourse,
  setStandInCourse,
  useCourseAtAnyDistance,
  useCourseBesidesHome,
  useCourseName,
  useCurrentCourse,
  useHomeCandidate,
} from '@/store/profile/currentCourse';
import { profileActions } from '@/store/profile/slice';

const here = { latitude: 40, longitude: -105 };
const course = (courseName: string, latitude = 40.1) =>
  ({ id_course: `id of ${courseName}`, courseName, latitude, longitude: -105 }) as Course;
const builtIn = builtInCourse().courseName;

type Situation = { home?: Course; nearby?: Course; seen?: Course; chosen?: Course; isLooking?: boolean };

/** What the pages show in a situation. */
function pagesIn({ home, nearby, seen, chosen, isLooking = false }: Situation) {
  // A new store forgets the home, nearby and chosen courses, but `run` is shared by all rows:
  // without these two resets, the course seen or chosen in one row would still stand in during the
  // next.
  const store = createStore();
  run.set('selectedCourse', builtInCourse());
  run.set('defaultCourse', loadingCourse());
  const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>;
  const { result, unmount } = renderHook(
    () => ({
      current: useCurrentCourse(here, isLooking),
      atAnyDistance: useCourseAtAnyDistance(),
      besidesHome: useCourseBesidesHome(),
      homeCandidate: useHomeCandidate(isLooking),
      unnamed: useCourseName({ ...course(''), id_course: 'unnamed' }),
    }),
    { wrapper },
  );
  act(() => {
    // The home course goes in as the profile itself, for the hooks hand the whole profile data to
    // `getCourseHome` as a course.
    if (home) store.dispatch(profileActions.profiledetailsSuccess({ data: home }));
    if (nearby) store.dispatch(profileActions.setNearByCourse(nearby));
    if (seen) setStandInCourse(seen);
    if (chosen) changeCurrentCourse(store.dispatch, chosen);
  });
  unmount();
  return result.current;
}

const [near, far, nearby] = [course('Near Home'), course('Far Home', 42), course('Nearby')];
const [seen, chosen, nameless] = [course('Seen'), course('Chosen'), course('')];

// The nameless choice must give the same row as "home is far", because `changeCurrentCourse`
// returns before it writes to `run` or the store.
test.each<[string, Situation, (string | undefined)[]]>([
  // The current course, at any distance, besides home, as a home, and the name of one without a name.
  ['nothing is known', {}, [builtIn, builtIn, undefined, builtIn, builtIn]],
  ['home is near', { home: near, nearby }, ['Near Home', 'Near Home', 'Nearby', 'Near Home', 'Near Home']],
  ['home is far', { home: far, nearby }, ['Nearby', 'Far Home', 'Nearby', 'Far Home', 'Far Home']],
  ['there is no home', { nearby, seen }, ['Nearby', 'Nearby', 'Nearby', 'Nearby', 'Seen']],
  ['a course was only looked at', { home: near, seen }, ['Near Home', 'Near Home', undefined, 'Near Home', 'Seen']],
  ['one was chosen', { home: far, nearby, chosen }, ['Chosen', 'Chosen', 'Chosen', 'Far Home', 'Chosen']],
  ['it has no name', { home: far, nearby, chosen: nameless }, ['Nearby', 'Far Home', 'Nearby', 'Far Home', 'Far Home']],
  ['the look for the phone runs', { isLooking: true }, ['Loading...', builtIn, undefined, 'Loading...', builtIn]],
])('the courses of the pages when %s', (_, situation, expected) => {
  const { current, atAnyDistance, besidesHome, homeCandidate, unnamed } = pagesIn(situation);
  // A hook that knows no course returns null, which `?.` turns into the undefined of the table.
  // `unnamed` is a name already and is added afterwards.
  const shown = [current.course, atAnyDistance, besidesHome, homeCandidate].map((one) => one?.courseName);
  expect([...shown, unnamed]).toEqual(expected);
});

test('the way to the current course is told once the phone was found', () => {
  // The course lies 0.1 degrees of latitude north of the phone, at about 69.1 miles a degree: 6.91
  // miles.
  expect(pagesIn({ chosen }).current.distance).toBe('6.91');
  expect(pagesIn({ chosen, isLooking: true }).current.distance).toBe(0);
});
