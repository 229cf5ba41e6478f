/*
 * Checks how courses are sorted, filtered and merged from two sources: the phone's own list behind
 * golfView, and the app server that the sandbox plays. Each test starts with the last known
 * position at `here`. Where an answer needs time, the test starts the search, lets time pass
 * through `link`, and only then looks at the result.
 */
import { phone } from '@sandbox/phone';
import type { Situation } from '@sandbox/phone/situations';
import { sandboxForTests } from '@sandbox/testing';
import type { Course } from '@/core/defaultCourse';
import { searchCourseData } from '@/device/courses/courseServer';
import {
  coursesNearby,
  findNearByCourse,
  nearestFirst,
  nineHoleCoursesNearby,
  searchCourses,
} from '@/device/courses/courses';
import { deviceState } from '@/device/deviceState';
import { deviceLinkForTests } from '@/device/link/deviceLinkForTests';
import { golfView } from '@/native/golfView';

const sandbox = sandboxForTests();
const link = deviceLinkForTests(sandbox);
const here = { latitude: 39.7812, longitude: -89.6498 };

beforeEach(() => {
  deviceState.set('lastLocation', { ...here, latitudeDelta: 0, longitudeDelta: 0, time: 0 } as never);
});

const course = (id_course: string, more: object = {}) => ({ id_course, courseName: id_course, active: 1, ...more });
const names = (courses: readonly Course[]) => courses.map(({ id_course }) => id_course);
const learned = () =>
  sandbox.current.requests.filter(({ path }) => path.endsWith('course-master/save')).map(({ body }) => body);

test('the nearest course comes first, one of unknown place last, whatever way the server wrote into it', () => {
  // The distances given here mislead: taken as they are, 0 and 1 would put `nowhere` and `far`
  // before `near`, which is some 4.7 km away. They must be measured anew, in metres, also from a
  // longitude that is a text.
  const courses = [
    course('nowhere', { distance: 0 }),
    course('far', { latitude: 40.5, longitude: '-89.6', distance: 1 }),
    course('here', { ...here }),
    course('near', { latitude: 39.8, longitude: -89.6 }),
  ];
  expect(nearestFirst(courses, here).map((each) => [each.id_course, each.distance])).toEqual([
    ['here', 0],
    ['near', expect.closeTo(4734, -2)],
    ['far', expect.closeTo(80042, -3)],
    ['nowhere', undefined],
  ]);
  expect(nearestFirst(courses, null)).toEqual(courses.map(({ distance: _, ...each }: Course) => each));
});

test('of the courses around only the first active ones count, and the server learns of them', async () => {
  const listed = Array.from({ length: 60 }, (_, index) => course(`${index}`, { layoutHoles: index % 2 ? '9' : 18 }));
  // None of these three may count: a course is active with 1, as a number or as text. The copy of
  // course 0 with the text '1' therefore passes, and since repeats stay in this list, 0 comes out
  // twice among the ten.
  const closed = [course('closed', { active: 0 }), course('unknown', { active: undefined }), null];
  const find = jest
    .spyOn(golfView, 'findCourses')
    .mockResolvedValue([...closed, { ...listed[0], active: '1' }, ...listed]);
  phone.set({ locale: 'ja-JP' });
  expect(names(await coursesNearby(10))).toEqual(['0', '0', '1', '2', '3', '4', '5', '6', '7', '8']);
  await link.until(() => learned().length);
  expect(learned()).toMatchObject([{ length: 10 }]);
  expect(names(await nineHoleCoursesNearby()).slice(0, 3)).toEqual(['1', '3', '5']);
  const query = { referenceLatitude: here.latitude, referenceLongitude: here.longitude, resultsPerPage: 50 };
  expect(find.mock.calls).toEqual([
    [{ ...query, radius: 10, languageCode: 'ja' }],
    [{ ...query, radius: 3, languageCode: 'ja' }],
  ]);
  // Leaves time for a second save to arrive, had the nine-hole search sent one; the count must
  // stay at one.
  await link.pass(1000);
  expect(learned()).toHaveLength(1);

  deviceState.set('lastLocation', null);
  expect(await coursesNearby()).toEqual([]);
  expect(find).toHaveBeenCalledTimes(2);
});

test('a search by name asks phone and server, and shows no course twice', async () => {
  const [known] = sandbox.current.world.courses;
  // The twin has its id for a name, so the check of courseName at the end tells that the server's
  // record is kept and the phone's is dropped.
  const twin = course(known?.id_course ?? '', { ...here });
  const other = course('other', { latitude: 39.9, longitude: -89.6 });
  jest.spyOn(golfView, 'findCourses').mockResolvedValue([other, twin]);
  const search = searchCourses(known?.courseName ?? '');
  await link.pass(100);
  const found = await search;
  expect(names(found)).toEqual([known?.id_course, 'other']);
  expect(found[0]).toMatchObject({ courseName: known?.courseName });
});

test.each<Situation>(['no-course-list', 'silent-course-list'])('%s: every search ends', async (situation) => {
  phone.set({ courseList: situation === 'no-course-list' ? 'fails' : 'silent' });
  const searches = [searchCourses('Alder'), coursesNearby(), nineHoleCoursesNearby(), findNearByCourse()];
  // Attached at once, because three of the searches reject while time is still passing, and until
  // then nothing else would handle the rejections.
  const answers = Promise.allSettled(searches);
  let isOver = false;
  answers.then(() => {
    isOver = true;
  });
  await link.until(() => isOver);
  const how = (await answers).map(({ status }) => status);
  expect(how).toEqual(['rejected', 'rejected', 'rejected', 'fulfilled']);
  expect(link.store.getState().ProfileReducer.nearByCourseResponse).toBeNull();
});

test('the course nearest to the phone is kept', async () => {
  phone.set({ position: { latitude: 39.7, longitude: -89.6 }, positionPermission: 'granted' });
  // `far` lies at the last known position and would win if that were used. From the phone's own
  // position `near` is 0.01 degrees of latitude away, about 1.1 km, and `far` about 10 km.
  const near = course('near', { latitude: 39.71, longitude: -89.6 });
  jest.spyOn(golfView, 'findCourses').mockResolvedValue([course('nowhere'), course('far', here), near]);
  findNearByCourse();
  await link.until(() => link.store.getState().ProfileReducer.nearByCourseResponse);
  expect(link.store.getState().ProfileReducer.nearByCourseResponse).toMatchObject({ id_course: 'near' });
});

test.each([
  ['', true],
  ['refuse', false],
  ['broken', false],
  ['odd', false],
])('what the app server knows of a name is found (server: "%s")', async (situations, isFound) => {
  sandbox.play(situations);
  // The callback gets an empty list also when the server fails, so this promise resolves in each
  // row.
  const search = new Promise<unknown[]>((resolve) => searchCourseData('Alder', resolve));
  await link.pass(100);
  expect((await search).length > 0).toBe(isFound);
});
