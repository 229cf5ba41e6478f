/*
 * Checks how two distance functions treat zero, unknown and textual coordinates, in which order a
 * course is chosen to show, and where the name of a course is split. The rows for the choice go
 * partly through `run`, which outlives a single test, so each of them writes both of its values
 * there before it asks. The sign-out test dispatches to a store and waits for the effect on `run`.
 */
import { waitFor } from '@testing-library/react-native';
import { builtInCourse, type Course, loadingCourse } from '@/core/defaultCourse';
import { run } from '@/core/run';
import { distance, getCourseHome, getCourseName, getDravikDistance } from '@/core/Utils';
import { createStore } from '@/store';
import { authActions } from '@/store/auth/slice';

// Half a degree of latitude is 0.5 × 69.09 = 34.545 miles. The last row gives 0 because a latitude
// of exactly 0 counts as unknown here.
test.each([
  [[40, -105, 40.5, -105], '34.55'],
  [[40, -105, 40.5, -105, 'K'], '55.59'],
  [[40, -105, 40.5, -105, 'N'], '30.00'],
  [[40, -105, 40, -104], '52.93'],
  [['40', '-105', 40.5, -105], '34.55'],
  [[39.7817, -89.6501, 39.7817, -89.6501, 'ML'], '0.00'],
  [[undefined, undefined, 40, -105], 0],
  [[40, -105, 0, -105], 0],
] as [Parameters<typeof distance>, string | 0][])('the distance of %j is %s', (points, expected) => {
  expect(distance(...points)).toBe(expected);
});

// Unlike in `distance`, 0 is a real latitude here, while "" and "odd" give 0. Metres are rounded
// down: 0.001 degrees are 111.19 to the north, but 111.19 × cos 40° = 85.18 to the east.
test.each([
  [['40', '-105', '40.001', '-105'], 111],
  [[40, -105, 40, -105.001], 85],
  [[0, -105, 0.001, -105], 111],
  [[40, -105, '', -105], 0],
  [['odd', -105, 40, -105], 0],
] as [Parameters<typeof getDravikDistance>, number][])('a shot of %j is %s metres long', (positions, expected) => {
  expect(getDravikDistance(...positions)).toBe(expected);
});

describe('the course that shows', () => {
  const course = (courseName: string) => ({ id_course: courseName, courseName }) as Course;
  const [selected, nearby, seen] = [course('Selected'), course('Nearby'), course('Seen')];
  const phone = { latitude: 40, longitude: -105 };
  const homeAt = (latitude: number) => ({ ...course('Home'), latitude, longitude: -105 });
  // 0.7237 degrees × 69.09 are 50.0004 miles, which `distance` rounds to "50.00", not above the
  // limit; 0.7238 gives "50.01", which is.
  const near = homeAt(40.7237);
  const far = homeAt(40.7238);
  const builtIn = builtInCourse();

  test.each([
    ['the selected one wherever home is', near, selected, nearby, false, phone, builtIn, 'Selected'],
    ['the selected one while the position is looked up', near, selected, nearby, true, null, builtIn, 'Selected'],
    ['a placeholder until the position is known', near, null, nearby, true, phone, builtIn, 'Loading...'],
    ['home within 50 miles', near, null, nearby, false, phone, seen, 'Home'],
    ['home when nobody knows where the golfer is', far, null, nearby, false, null, seen, 'Home'],
    ['the nearby one farther away', far, null, nearby, false, phone, seen, 'Nearby'],
    ['the nearby one without a home', { id_course: '' }, null, nearby, false, phone, seen, 'Nearby'],
    ['the last one seen, far from home without another', far, null, null, false, phone, seen, 'Seen'],
    ['home farther away when there is no other', far, null, null, false, phone, builtIn, 'Home'],
    ['the built-in one without any', null, null, null, false, phone, builtIn, builtIn.courseName],
  ])('is %s', (_, profile, chosen, found, loading, location, last, expected) => {
    // The call below leaves out the parameter `last`, so the course that stands in is read from
    // here.
    run.set('selectedCourse', last);
    run.set('defaultCourse', loadingCourse());
    expect(getCourseHome(profile, chosen, found, loading, location)?.courseName).toBe(expected);
  });
});

test("a golfer who signs out doesn't leave the home course to the next one", async () => {
  const store = createStore();
  run.set('selectedCourse', { id_course: 'SBX000000004', courseName: 'Heron Bend Golf Links' });
  store.dispatch(authActions.logoutRequest());
  await waitFor(() => expect(run.get('selectedCourse')).toEqual(builtInCourse()));
});

// A match at index 1 takes the character before it along. "İ" becomes two code units in lower
// case, so an index found in a lower-cased copy would split that name one too late.
test.each([
  ['Lakeside Golf Links', 'Lakeside ', 'Golf Links'],
  ['Hill Valley Golf Course', 'Hill Valley ', 'Golf Course'],
  ['İncir Tepe Golf Club', 'İncir Tepe ', 'Golf Club'],
  ['Golf Club of Westbrook', '', 'Golf Club of Westbrook'],
  ['XGolf Club', '', 'XGolf Club'],
  ['XGolf Westbrook', ' Westbrook', 'XGolf'],
  ['The Links', 'The Links', null],
  [undefined, '', null],
])('the name %j splits into %j and %j', (name, title, subtitle) => {
  expect([getCourseName(name), getCourseName(name, false)]).toEqual([title, subtitle]);
});
