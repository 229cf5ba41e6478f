import { AppConfig } from '@/core/AppConfig';

/** Whether the picture is one of the golfer's initials, drawn by an outside service, and not a photo. */
export function isInitialsPicture(image: string): boolean {
  const host = AppConfig.INITIALS_PICTURE_URL.replace(/^https?:\/\//, '');
  return host !== '' && image.includes(host);
}

/** The address of a picture of somebody's initial. */
export function initialsPicture(name: string | null | undefined): string {
  const [letter = ''] = (name ?? '').trim();
  // A name that was cut within a character can't be encoded.
  const whole = letter.replace(/[\ud800-\udfff]/u, '');
  return `${AppConfig.INITIALS_PICTURE_URL}/api/?name=${encodeURIComponent(whole)}&background=ffffff&color=000&size=200&format=png`;
}

/** The address of a golfer's `profile_image`, which holds a path of the server or a whole address; without one none. */
export function profilePicture(image: unknown): string | undefined {
  if (typeof image !== 'string' || image === '') return undefined;
  return isInitialsPicture(image) ? image : AppConfig.IMAGE_URL + image;
}

/** Has phones that hold a picture under another version ask for it again. */
export function withVersion(address: string, version: string | number): string {
  return `${address}${address.includes('?') ? '&' : '?'}v=${encodeURIComponent(version)}`;
}
