/*
 * Calls `stackOf` with small variations of one signed-in session and compares the route names it
 * returns, first the leading ones and then whole stacks.
 */
import { stackOf } from '@/app/routes';

const session = { signedIn: true, firstTime: false, offersBiometrics: false, profile: {} };
/**
 * Four names are enough here, because member stacks differ only in their leading four routes.
 */
const firstOf = (changes: object) =>
  stackOf({ ...session, ...changes })
    .routes.slice(0, 4)
    .map(({ name }) => name);

test.each([
  [
    'a first session with a device to connect',
    { firstTime: true, profile: { show_connect_btn: true } },
    'BiometricSetup ConnectDevice Register Summary',
  ],
  ['a first session', { firstTime: true }, 'BiometricSetup Register Summary ConnectDevice'],
  [
    'a golfer who is offered biometric sign-in',
    { offersBiometrics: true },
    'BiometricSetup Summary Register ConnectDevice',
  ],
  ['any other', {}, 'Summary Register ConnectDevice BiometricSetup'],
])('the member stack of %s leads with %s', (_, changes, names) => {
  expect(firstOf(changes).join(' ')).toBe(names);
});

test('each session has its own stack, whole and without doubles', () => {
  // A set drops repeated names, so equal sizes prove there are no doubles. For members, 4 leading
  // and 58 shared routes make 62.
  const sizes = [{ signedIn: false }, { profile: { is_guest: true } }, {}].map((changes) => {
    const { name, routes } = stackOf({ ...session, ...changes });
    return [name, routes[0]?.name, new Set(routes.map((route) => route.name)).size, routes.length];
  });
  expect(sizes).toEqual([
    ['preLogin', 'WelcomeScreen', 10, 10],
    ['guest', 'Summary', 4, 4],
    ['member', 'Summary', 62, 62],
  ]);
});
