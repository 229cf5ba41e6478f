import { createValues } from '@/app/values';

export const handicapLink = createValues(() => ({
  /** The app has just asked a golfer for access: the sheet for it stays open, and sets this back. */
  closeUSGA: false,
}));
