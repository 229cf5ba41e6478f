/*
 * Renders the banners with a real store and checks the texts they show: course names split in two,
 * the distance, and the golfer's name with the home course.
 */
import { render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { builtInCourse } from '@/core/defaultCourse';
import { createStore } from '@/store';
import { profileActions } from '@/store/profile/slice';
import { CourseBanner, GolferBanner } from '@/ui/page/Banner';

// The distance shows only if it is above 0 as a number: '0.00' becomes 0, and NaN > 0 is false.
test.each([
  ['1.24', true],
  ['0.00', false],
  [0, false],
  [Number.NaN, false],
])('a course %s miles away tells its distance: %s', (distance, isTold) => {
  const course = { ...builtInCourse(), courseName: 'Heron Bend Golf Links' };
  const second = { ...course, courseName: 'Alder Hollow' };
  render(
    <Provider store={createStore()}>
      <CourseBanner course={course} distance={distance} second={second} />
    </Provider>,
  );
  // The heading is found by its whole name, although that is drawn on two lines.
  screen.getByRole('heading', { name: 'Heron Bend Golf Links' });
  screen.getByText('Golf Links');
  screen.getByRole('heading', { name: 'Alder Hollow' });
  expect(screen.queryByText('1.24 MILES AWAY') !== null).toBe(isTold);
  // Also rules out a line with another number, such as 0 MILES AWAY.
  expect(screen.queryByText(/MILES/) !== null).toBe(isTold);
});

// A missing state or city leaves no stray comma or bullet behind.
test.each([
  [{ id_course: '1', courseName: 'XGolf Denver', city: 'Denver', stateShort: 'CO' }, 'XGolf Denver • Denver, CO'],
  [{ id_course: '1', courseName: 'Alder Hollow', city: 'Ystad' }, 'Alder Hollow • Ystad'],
  [{ id_course: '1', courseName: 'Alder Hollow' }, 'Alder Hollow'],
])('a golfer is shown with name and home course', (home, line) => {
  const store = createStore();
  store.dispatch(profileActions.profiledetailsSuccess({ data: { first_name: 'Miles', last_name: 'Okafor', ...home } }));
  render(
    <Provider store={store}>
      <GolferBanner />
    </Provider>,
  );
  screen.getByRole('heading', { name: 'Miles Okafor' });
  screen.getByText(line);
});
