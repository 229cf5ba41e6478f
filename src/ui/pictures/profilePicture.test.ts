/*
 * Checks the addresses of initials and photos, and how a version is added to either.
 */
import { AppConfig } from '@/core/AppConfig';
import { initialsPicture, profilePicture, withVersion } from '@/ui/pictures/profilePicture';

// The first code point counts after trimming. Half a surrogate pair gives no letter, since
// `encodeURIComponent` would throw on it.
test.each([
  [' Ada Lindqvist', 'A'],
  ['🏌️ Gus', '%F0%9F%8F%8C'],
  ['민준', '%EB%AF%BC'],
  ['\ud83c', ''],
  [undefined, ''],
])("the initial of %j is a picture, which a profile's picture can be", (name, letter) => {
  const address = initialsPicture(name);
  expect(address).toBe(
    `${AppConfig.INITIALS_PICTURE_URL}/api/?name=${letter}&background=ffffff&color=000&size=200&format=png`,
  );
  expect(profilePicture(address)).toBe(address);
  // The address already has a query, so the version joins with `&`.
  expect(withVersion(address, 'my friends')).toBe(`${address}&v=my%20friends`);
});

test("a golfer's photo lies on the server, under a version too", () => {
  expect(withVersion(profilePicture('golfers/ada.jpg') ?? '', 9)).toBe(`${AppConfig.IMAGE_URL}golfers/ada.jpg?v=9`);
});
