import { within } from '@/core/sleep';
import { createValues } from '@/core/values';
import { sessionToken } from '@/device/deviceState';
import { golfViewer, openGolfView } from '@/device/golfView/openGolfView';
import { translate } from '@/i18n/Localization';
import { golfView } from '@/native/golfView';
import { roundStore } from '@/native/roundStore';
import type { PausedRound } from '@/native/roundStore/types';
import { systemAlert } from '@/native/systemAlert';

/*
 * The phone keeps one unfinished round. Another one that opened would take its place, with all its scores: whatever opens
 * a round looks for a paused one first.
 */

/** In milliseconds: a store that doesn't answer keeps nobody from playing. */
const PATIENCE = 3000;

/** The round that the golfer left unfinished on this phone. */
export async function findPausedRound(): Promise<PausedRound | null> {
  const golfer = golfViewer();
  if (!golfer) return null;
  roundStore.open();
  return roundStore.pausedRound(golfer);
}

/** A round that is being ended isn't in the store meanwhile, and is back there when that fails. */
const ending = createValues(() => ({ end: null as Promise<unknown> | null }));

/** No other round opens before this end is over, which must not fail. */
export const holdOtherRounds = (end: Promise<unknown>): void => ending.set('end', end);

/** Goes on with the paused round in the golf view. */
export function resumeRound({ team_id: teamId }: PausedRound): void {
  if (teamId) openGolfView((opening) => golfView.openTeam({ ...opening, teamId, isTeamResume: true }));
  else openGolfView((opening) => golfView.resume(opening), { offersFirmware: false });
}

/**
 * Whether a round may open, that of `teamId` if it is a group's. While another one lies paused, the golfer is told so and
 * can go on with that one; the group's own goes on at once. None may for a golfer who has signed out meanwhile.
 */
export async function mayOpenRound(teamId?: string): Promise<boolean> {
  const session = sessionToken();
  await ending.get('end');
  const paused = await within(PATIENCE, findPausedRound()).catch(() => null);
  if (sessionToken() !== session) return false;
  if (!paused) return true;
  if (teamId && paused.team_id === teamId) resumeRound(paused);
  else tellOf(paused);
  return false;
}

function tellOf(paused: PausedRound): void {
  const [title, resume] = paused.team_id
    ? (['Game In Progress', 'Resume Game'] as const)
    : (['Round In Progress', 'Resume Round'] as const);
  systemAlert.show(translate(title).replace('\n', ' '), paused.course_name ?? '', [
    { text: translate('not now'), style: 'cancel' },
    { text: translate(resume), onPress: () => resumeRound(paused) },
  ]);
}
