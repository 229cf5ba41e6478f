/*
 * Reads a made-up phone book on both platforms, first with permission and then without it.
 */
import { start } from '../phoneSideForTests';

test('a phone book is read as each phone writes names, once the golfer agrees', async () => {
  // The phone entry without a number has to be dropped, and Nora has no family name and no phones
  // at all.
  const people = [
    { givenName: 'Ada', familyName: 'Lindqvist', fullName: 'Ada Lindqvist', phones: [{ number: '1' }, {}] },
    { givenName: 'Nora', fullName: 'Nora' },
  ];
  // Read at the moment of each request, so changing it later also affects the module already
  // loaded.
  let isGranted = true;
  const packages = {
    'react-native': {
      PermissionsAndroid: { request: async () => (isGranted ? 'granted' : 'never_ask_again') },
    },
    'expo-contacts': {
      ContactField: {},
      Contact: { getAllDetails: async () => people },
      requestPermissionsAsync: async () => ({ granted: isGranted }),
    },
  };
  const reason = { title: 'Contacts', message: 'To find friends' };
  // The iPhone's name is joined from two parts and keeps the blank after "Nora"; Android takes
  // `fullName`.
  for (const [situation, nora] of [
    ['android', 'Nora'],
    ['iphone', 'Nora '],
  ] as const) {
    isGranted = true;
    const { contacts } = start<typeof import('./index')>('contacts', packages, situation);
    expect(await contacts.read(reason)).toEqual([
      { name: 'Ada Lindqvist', numbers: ['1'] },
      { name: nora, numbers: [] },
    ]);
    isGranted = false;
    expect(await contacts.read(reason)).toBe('refused');
  }
});
