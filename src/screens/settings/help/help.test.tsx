/*
 * Checks the rules for a problem report as plain functions, then drives the form, the question
 * search and the answer feedback against a sandbox server. The screen tests sign in first, and
 * those for the form also load the problem list before opening it, since its choices come from
 * there. What the golfer sees is read from the screen and the toasts, what the server got from the
 * sandbox's request log and its stored profile.
 */
import { sandboxForTests, signedInStore, toasts, untilEnded } from '@sandbox/testing';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { openScreen } from '@/screens/screenForTests';
import { FAQ } from '@/screens/settings/help/FAQ';
import { FaqResult } from '@/screens/settings/help/FaqResult';
import { ProblemForm } from '@/screens/settings/help/ProblemForm';
import { complaintAboutReport, reportOf } from '@/screens/settings/help/report';
import type { ProblemEntry } from '@/store/master/records';
import { masterActions } from '@/store/master/slice';

const sandbox = sandboxForTests();

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const type = (name: string, text: string) => fireEvent.changeText(screen.getByLabelText(name), text);
/**
 * Gives the bodies of the requests whose path matches exactly, so an empty array shows that
 * nothing was sent there yet.
 */
const sentTo = (path: string) =>
  sandbox.current.requests.filter((request) => request.path === `/api/${path}`).map(({ body }) => body);

const entries = [{ _id: 'part', problem_name: 'Part', slug: '', parent_problemId: 'all' }] satisfies ProblemEntry[];
/**
 * A draft that passes each check: both lists are empty, the slug asks for neither a device nor a
 * course, and there are words. The rows below replace whole top-level fields, because the spread
 * is shallow; a changed choice must therefore bring its list along.
 */
const whole = {
  category: { id: 'all', slug: 'other' },
  first: { list: [] as ProblemEntry[], chosen: undefined as string | undefined },
  second: { list: [] as ProblemEntry[], chosen: undefined as string | undefined },
  courseName: '',
  problem: 'It is broken.',
};
const onePart = { list: entries, chosen: 'one' };

// A single blank passes where the category has no parts, because the text is trimmed only when the
// first list has entries and the second has none. With one part in the first list, ' ' becomes ''
// and is refused. Mixed case in the slugs shows that they are lowercased before they are compared.
test.each([
  ['a category without parts', {}, undefined],
  ['no words', { problem: '' }, 'please write your problem'],
  ['blanks, where there are no parts', { problem: ' ' }, undefined],
  ['blanks about one of several parts', { first: onePart, problem: ' ' }, 'please write your problem'],
  ['no part', { first: { ...onePart, chosen: undefined } }, 'please select problem type'],
  [
    'no device',
    { category: { id: 'all', slug: 'My_Device' }, first: { ...onePart, chosen: undefined } },
    'please select device',
  ],
  [
    'a device without its problem',
    { first: onePart, second: { list: entries, chosen: undefined } },
    'please select problem type',
  ],
  ['no course', { category: { id: 'all', slug: 'Distance_Problems' } }, 'please enter the course name'],
])('a report with %s', (_, change, complaint) => {
  expect(complaintAboutReport({ ...whole, ...change })).toBe(complaint);
});

// The deepest choice wins: with 'one' and 'two' chosen the id is 'two', and without a choice it is
// the category's 'all'. The course name keeps its blanks. Only the fields named in a row are
// compared, so further ones would not fail it.
test.each([
  ['the category', {}, { problemId: 'all', problem: 'It is broken.' }],
  ['the last choice', { first: onePart, second: { list: entries, chosen: 'two' } }, { problemId: 'two' }],
  [
    'a course',
    { category: { id: 'all', slug: 'distance_problems' }, first: onePart, courseName: ' Alder ' },
    { problemId: 'one', courseName: ' Alder ' },
  ],
])('a report is about %s', (_, change, report) => {
  expect(reportOf({ ...whole, ...change })).toMatchObject(report);
});

test('a member without an e-mail address gives one first; a refused one stays in its field', async () => {
  // Emptied before signing in, so that the golfer starts out without an address.
  sandbox.current.world.regular.profile.email = '';
  const { store } = await signedInStore(sandbox);
  store.dispatch(masterActions.problemListRequest('enUS'));
  await untilEnded(store, masterActions.problemListRequest.type);
  const params = { id: 'problem-2', title: 'Distances and courses', slug: 'distance_problems' };
  const page = openScreen({ ProblemForm }, store, params);
  // The button's name joins the category's title and the present choice, here still the prompt.
  press('Distances and courses, Please select problem type');
  fireEvent.press(await screen.findByRole('radio', { name: 'A hole is missing' }));
  type('Course Name', 'Alder Hollow');
  type('Write your problem...', 'The fourth one.');
  press('SUBMIT');

  await screen.findByLabelText('Please enter your email');
  // More than one button may be called SUBMIT while the address is asked for; the first one found
  // serves all three attempts to save.
  const [save] = screen.getAllByRole('button', { name: 'SUBMIT' });
  const saveEmail = () => act(async () => fireEvent.press(save as never));
  // Three attempts: an empty field, an address that is already taken, and a new one with a blank
  // on either side. The taken one must still stand in the field after its toast, and the new one
  // is stored trimmed.
  await saveEmail();
  type('Please enter your email', 'ada@golfers.example.com');
  await saveEmail();
  await waitFor(() => expect(toasts()).toContain('This e-mail address already has an account.'));
  expect(screen.getByLabelText('Please enter your email').props.value).toBe('ada@golfers.example.com');
  type('Please enter your email', ' new@golfers.example.com ');
  await saveEmail();
  await waitFor(() => expect(sandbox.current.world.regular.profile.email).toBe('new@golfers.example.com'));
  await waitFor(() => expect(screen.queryByLabelText('Please enter your email')).toBeNull());

  await waitFor(() => expect(toasts()).toContain('Your profile has been updated.'));
  // Saving the address doesn't send the report along; that takes another press of SUBMIT. Its path
  // and its problemId both carry the chosen part's id, 'problem-2-3', not the category's.
  expect(sentTo('problem/report/problem-2-3')).toEqual([]);
  press('SUBMIT');
  await waitFor(() => expect(page.pages()).toEqual([]));
  expect(sentTo('problem/report/problem-2-3')).toEqual([
    { problemId: 'problem-2-3', problem: 'The fourth one.', courseName: 'Alder Hollow' },
  ]);
});

test('a report that got no answer is there again in its own category alone', async () => {
  const { store } = await signedInStore(sandbox);
  store.dispatch(masterActions.problemListRequest('enUS'));
  await untilEnded(store, masterActions.problemListRequest.type);
  const open = (id: string) => openScreen({ ProblemForm }, store, { id, title: 'Problem', slug: '' });
  const text = () => screen.getByLabelText('Write your problem...').props.value;
  open('problem-2');
  press('Problem, Please select problem type');
  fireEvent.press(await screen.findByRole('radio', { name: 'A hole is missing' }));
  type('Write your problem...', 'The fourth one.');
  // Has to be set before the press, so that this very request is the one that goes unanswered.
  sandbox.play('cut@problem/report');
  press('SUBMIT');
  await waitFor(() => expect(toasts()).toEqual(['No answer came: it may not have arrived. Please try again.']));
  screen.unmount();

  // The screen was unmounted, so what returns can't come from its own state. Another category is
  // opened first to show that the kept text doesn't leak into it; then the first one has both its
  // choice and its words back.
  open('problem-1');
  expect(text()).toBe('');
  screen.unmount();
  open('problem-2');
  screen.getByRole('button', { name: 'Problem, A hole is missing' });
  expect(text()).toBe('The fourth one.');
});

test('questions are found by their answers too', async () => {
  const { store } = await signedInStore(sandbox);
  const page = openScreen({ FAQ }, store);
  await screen.findByRole('button', { name: 'How do I update the firmware?' });
  // The query is trimmed and lowercased to 'charge the device'. The firmware question doesn't
  // contain these words itself, so it can stay in the list only through its answer.
  type('Search Your Question...', ' CHARGE the device ');
  await waitFor(() => expect(screen.queryByRole('button', { name: 'How do I play with friends?' })).toBeNull());
  await act(async () => press('How do I update the firmware?'));
  expect(page.pages()[1]).toMatchObject(['FaqResult', { data: { _id: 'faq-4' } }]);
});

test('a face stays chosen only when the server took the answer', async () => {
  const { store } = await signedInStore(sandbox);
  const data = { _id: 'faq-1', question: 'How?', answer: '' };
  const page = openScreen({ FaqResult }, store, { data });
  const face = (name: string) => screen.getByRole('radio', { name });
  fireEvent.press(face('YES'));
  await waitFor(() => expect(face('YES')).toBeChecked());
  // The first answer must have ended before a refusal is set up, or the refusal could meet YES
  // instead of NO.
  await untilEnded(store, masterActions.faqFeedbackRequest.type);
  sandbox.play('refuse@faq');
  fireEvent.press(face('NO'));
  await waitFor(() => expect(toasts()).toContain('The sandbox refuses this request.'));
  // NO leads on to the problem report even though the server refused it. Once the first page is
  // uncovered, YES is checked again, because it was the last answer that the server took.
  expect(page.pages()).toEqual([['FaqResult', { data }], ['ProblemType']]);
  page.uncover();
  expect(face('YES')).toBeChecked();
});
