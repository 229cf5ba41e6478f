import { AppConfig } from '@/core/AppConfig';

/** Whether the picture is one of the golfer's initials, drawn by an outside service, and not a photo. */
export function isInitialsPicture(image: string): boolean {
  const host = AppConfig.INITIALS_PICTURE_HOST;
  return host !== '' && image.includes(host);
}

/** The address of a golfer's `profile_image`, which holds a path of the server or a whole address; without one none. */
export function profilePicture(image: unknown): string | undefined {
  if (typeof image !== 'string' || image === '') return undefined;
  return isInitialsPicture(image) ? image : AppConfig.IMAGE_URL + image;
}
