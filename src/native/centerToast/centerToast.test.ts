import { callsOnPhones } from '../phoneSideForTests';

test('each phone shows a text in the middle', () => {
  const calls = callsOnPhones<typeof import('./index')>('centerToast', ({ centerToast }) =>
    centerToast.show('Invited', 2),
  );
  expect(calls).toEqual({
    android: [['showCenterToast', 2, 'Invited']],
    iphone: [['showCenterToast', { text: 'Invited' }]],
  });
});
