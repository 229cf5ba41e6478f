import { start } from '../phoneSideForTests';

test('an iPhone asks for the position when it is first looked for', async () => {
  let isAllowed = false;
  const { position } = start<typeof import('./index')>(
    'position',
    {
      'expo-location': {
        requestForegroundPermissionsAsync: async () => {
          isAllowed = true;
          return { granted: true };
        },
        getLastKnownPositionAsync: async () =>
          isAllowed
            ? { coords: { latitude: 1, longitude: 2 }, timestamp: 3 }
            : Promise.reject(new Error('Not allowed')),
      },
    },
    'iphone',
  );
  const found = await position.current({ timeout: 1, maximumAge: 1 });
  expect(found).toEqual({ latitude: 1, longitude: 2, time: 3 });
});
