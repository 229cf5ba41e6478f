import type { Handovers, StepProps } from '@/screens/round/wizard/steps';

/** The games that are played in the round, which then opens. */
export function GameType(_: StepProps & Partial<Handovers[2]>) {
  return null;
}
