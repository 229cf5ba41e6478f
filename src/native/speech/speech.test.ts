/*
 * Checks that one call of `speak` reaches each platform's module in its own form.
 */
import { callsOnPhones } from '../phoneSideForTests';

test('each phone says a text', () => {
  expect(callsOnPhones<typeof import('./index')>('speech', ({ speech }) => speech.speak('Hi'))).toEqual({
    android: [['speakTTS', 'Hi']],
    iphone: [['speakTTS', { text: 'Hi' }]],
  });
});
