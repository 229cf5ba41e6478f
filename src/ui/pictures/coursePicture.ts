import { AppConfig } from '@/core/AppConfig';
import { withVersion } from '@/ui/pictures/profilePicture';

/**
 * The address of a course's picture in the look that the golfer prefers ("light_mode"); each hour it is loaded anew.
 * There is none while the course isn't known.
 */
export function coursePicture(courseId: string | undefined, look: unknown): string | undefined {
  if (!courseId) return undefined;
  return withVersion(`${AppConfig.IMAGE_URL}courseimage_${courseId}_${look ?? ''}.jpeg`, new Date().getHours());
}
