/*
 * Tests the questions answered by wheels and long lists: age, skill level, club brands and home
 * course. Each test prepares the sandbox profile first, then shows one part for a signed-in
 * golfer, acts through its accessible roles and compares the sandbox profile, the store, the
 * toasts or the requests. The profile has to be changed before `show`, since signing in comes
 * first in there.
 */
import { phone } from '@sandbox/phone';
import { sandboxForTests, signedInStore, toasts } from '@sandbox/testing';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { run } from '@/core/run';
import { deviceState } from '@/device/deviceState';
import { HowOldAreYou } from '@/screens/profile/questions/Age';
import { BrandNames } from '@/screens/profile/questions/ClubBrands';
import { HomeCourse } from '@/screens/profile/questions/HomeCourse';
import { SkillLevel, YourSkill } from '@/screens/profile/questions/SkillLevel';
import { openScreen } from '@/screens/screenForTests';

const sandbox = sandboxForTests();

/**
 * The async `act` lets the updates and promises that a press starts settle before the test goes
 * on.
 */
const press = (role: 'button' | 'checkbox', name: string | RegExp) =>
  act(async () => fireEvent.press(screen.getByRole(role, { name })));
/**
 * Counts attempts to save, so an empty list proves that nothing was sent, which an unchanged
 * profile alone would not.
 */
const saved = () => sandbox.current.requests.filter(({ path }) => path.endsWith('update-profile'));
const profile = () => sandbox.current.world.regular.profile;

/**
 * Registers the part under the questionnaire's route name, so it runs inside navigation, and
 * returns the store for tests that look into it.
 */
async function show(Part: ComponentType) {
  const { store } = await signedInStore(sandbox);
  openScreen({ RegistrationProcess: Part }, store);
  return store;
}

const shown = () => screen.getByRole('slider').props['aria-valuetext'];
const turnOn = () =>
  act(async () =>
    fireEvent(screen.getByRole('slider'), 'accessibilityAction', { nativeEvent: { actionName: 'increment' } }),
  );

// Missing and empty ages begin at 18. Numbers outside the wheel move to its nearest end, 10 to 13
// and 90 to 85, and text that is no number lands on 13.
test.each([
  [undefined, '18'],
  ['', '18'],
  ['40', '40'],
  [10, '13'],
  [90, '85'],
  ['old', '13'],
])('with the age %p the wheel begins at %s and saves nothing by itself', async (age, start) => {
  profile().age = age;
  await show(HowOldAreYou);
  expect(shown()).toBe(start);
  // The wheel may save as it goes, as a later test shows, so the requests are checked after it has
  // gone.
  screen.unmount();
  expect(saved()).toEqual([]);
});

// The third column is the text on the wheel and the fourth what the profile keeps: INTERMEDIATE is
// stored as `skill-2`. The tap lands on the value already shown, so the wheel doesn't have to move
// for it to count.
test.each([
  ['age', HowOldAreYou, '18', 18],
  ['skill_level', SkillLevel, 'INTERMEDIATE', 'skill-2'],
])('the %s that shows before any is known counts once the golfer taps it', async (field, Part, shown, stored) => {
  profile()[field] = undefined;
  await show(Part);
  fireEvent.press(await screen.findByText(shown));
  await waitFor(() => expect(profile()[field]).toBe(stored));
});

test('a wheel saves where it rests, turns back when that fails, and saves what was chosen just before it goes', async () => {
  const store = await show(HowOldAreYou);
  await turnOn();
  // The first save has to be through before the connection is cut, or 42 would not be the value to
  // turn back to.
  await waitFor(() => expect(store.getState().ProfileReducer.profileDetails?.data?.age).toBe(42));

  phone.set({ connected: false });
  await turnOn();
  await waitFor(() => expect(toasts()).toContain('Please connect with internet!'));
  await waitFor(() => expect(shown()).toBe('42'));

  phone.set({ connected: true });
  await turnOn();
  // Going right after the turn leaves the wheel no time to rest, so 43 must be saved on the way
  // out.
  screen.unmount();
  await waitFor(() => expect(profile().age).toBe(43));
});

test('the wheel of levels says what its level means; only a chosen one shows as the golfer’s', async () => {
  profile().skill_level = undefined;
  await show(SkillLevel);
  await screen.findByText('Usual score: 90–109');
  screen.unmount();
  // The wheel displayed a level although none is stored; this button must still ask for one, and
  // neither part may have saved.
  await show(YourSkill);
  await screen.findByRole('button', { name: "What's your skill level?, Select" });
  expect(saved()).toEqual([]);
});

test.each([
  ['levels', SkillLevel, 'skill-master'],
  ['brands', BrandNames, 'golf/brand'],
])('where no %s come, the page says so in place of waiting', async (_, part, path) => {
  sandbox.play(`broken@${path}`);
  await show(part);
  // `getByText` doesn't wait, so the loading text must be there right away; the next line then
  // waits for what replaces it.
  screen.getByText('Loading...');
  await screen.findByText('No Record Found');
});

test('brands are kept in the order of their choice, and one always stays', async () => {
  // The entry without a `brand_id` is gone from the list after the first choice, and `brand-1`
  // follows `brand-3`, though its number is lower.
  profile().favourite_club_brands = [{ brand_id: 'brand-3' }, {}];
  await show(BrandNames);
  await screen.findByRole('checkbox', { name: 'Alderfield' });
  await press('checkbox', 'Alderfield');
  await waitFor(() =>
    expect(profile().favourite_club_brands).toEqual([{ brand_id: 'brand-3' }, { brand_id: 'brand-1' }]),
  );
  // Taking Corrow away leaves Alderfield alone, so the next press would empty the list: it is
  // refused with a toast and `brand-1` stays.
  await press('checkbox', 'Corrow');
  await press('checkbox', 'Alderfield');
  expect(toasts()).toContain('One club brand should be selected');
  await waitFor(() => expect(profile().favourite_club_brands).toEqual([{ brand_id: 'brand-1' }]));
});

test('another home course is played on once it is set, whatever becomes of the save', async () => {
  // Android's position comes late.
  phone.set({ os: 'ios' });
  const { latitude, longitude } = profile();
  deviceState.set('lastLocation', { latitude, longitude, latitudeDelta: 0, longitudeDelta: 0, time: 0 } as never);
  const store = await show(HomeCourse);
  const before = profile().id_course;
  const setHome = () => press('button', 'SET AS HOME COURSE');
  // Nothing to set yet: the button works after another course has been picked below.
  expect(screen.getByRole('button', { name: 'SET AS HOME COURSE' })).toBeDisabled();
  await press('button', 'SEARCH BY COURSE NAME');
  fireEvent.press(await screen.findByRole('button', { name: /^Heron Bend Golf Links/ }));
  await screen.findByRole('heading', { name: 'Heron Bend Golf Links' });
  expect(run.get('selectedCourse')).toMatchObject({ courseName: 'Heron Bend Golf Links' });

  sandbox.play('refuse@user/update');
  await setHome();
  await waitFor(() => expect(toasts()).toContain('The sandbox refuses this request.'));
  expect(profile().id_course).toBe(before);
  // The refused save left `id_course` as it was, yet the store already holds the new course as the
  // one to play.
  expect(store.getState().ProfileReducer.selectedCourseResponse?.courseName).toBe('Heron Bend Golf Links');

  sandbox.play('');
  await setHome();
  await waitFor(() => expect(profile()).toMatchObject({ courseName: 'Heron Bend Golf Links', layoutHoles: 18 }));
});
