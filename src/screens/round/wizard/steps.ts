import type { Course } from '@/core/defaultCourse';
import type { RoundSetUp } from '@/device';

/** Who plays, by which code others join, and how the round is posted: what the first step finds out. */
export type RoundCompany = Pick<RoundSetUp, 'players' | 'guests' | 'invitationCode' | 'posting'>;

/** What each step is given by the one before it. */
type Handover = { 0: never; 1: RoundCompany; 2: { data: RoundSetUp } };
export type Handovers = Partial<Handover>;

/** Goes to another step, and hands it a record; without one it keeps the last. */
export type ChangeNavigation = <Step extends keyof Handover>(step: Step, record?: Handover[Step]) => void;

/** What the wizard gives all of its steps. They live as long as it does, and keep what was chosen in them. */
export type StepProps = {
  /** The step is the one that shows. */
  visibility: boolean;
  /** Where the round is played, and how many miles away that is; 0 while it isn't known. */
  course: Course | null;
  distance: string | 0;
  changeNavigation: ChangeNavigation;
  onDrawerPress: () => void;
};
