/*
 * Runs each act on both platforms through `callsOnPhones` and compares the recorded calls, method
 * name first.
 */
import { callsOnPhones } from '../phoneSideForTests';
import type { Marketing } from './types';

/**
 * The phone stands before the email here but after it in Android's expected call.
 */
const profile = { phone: '+12175550102', email: 'miles@golfers.example.com', firstName: 'Miles' };

test.each<[string, (marketing: Marketing) => void, unknown[], unknown[]]>([
  [
    'learn who the golfer is',
    ({ identify }) => identify(profile),
    ['setProfileForNotification', profile.email, profile.phone, 'Miles'],
    ['createKlavioEvent', profile],
  ],
  ['forget the golfer', ({ forget }) => forget(), ['resetProfileForNotification'], ['resetKlavio', {}]],
])('marketing messages %s', (_, act, android, iphone) => {
  const calls = callsOnPhones<typeof import('./index')>('marketing', ({ marketing }) => act(marketing));
  // Each list holds exactly one call, so a repeated call fails too.
  expect(calls).toEqual({ android: [android], iphone: [iphone] });
});
