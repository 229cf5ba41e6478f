import type { Course } from '@/core/defaultCourse';
import type { PausedRound } from '@/native/roundStore/types';

/** What the head of the home shows and what can be done there. */
export type HeaderProps = {
  course: Course | null;
  /** In miles; 0 while it isn't known. */
  distance: string | number;
  paused: PausedRound | null;
  newNotifications: number;
  onMenu: () => void;
  onStart: () => void;
  onResume: () => void;
  onEnd: () => void;
};
