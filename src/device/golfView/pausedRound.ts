import { within } from '@/core/sleep';
import { showErrorAlert } from '@/core/ToastMessage';
import { createValues, useValue } from '@/core/values';
import { golfViewer, openGolfView } from '@/device/golfView/openGolfView';
import { translate } from '@/i18n/Localization';
import { golfView } from '@/native/golfView';
import { roundStore } from '@/native/roundStore';
import type { PausedRound } from '@/native/roundStore/types';
import { systemAlert } from '@/native/systemAlert';
import { appStore, sessionToken } from '@/store/appStore';
import { useAppSelector } from '@/store/hooks';
import { selectGolferId } from '@/store/profile/slice';

/*
 * The phone keeps one unfinished round. Another one that opened would take its place, with all its scores: whatever opens
 * a round looks for a paused one first.
 */

/** In milliseconds: a store that doesn't answer keeps nobody from playing. */
const PATIENCE = 3000;
/** How long an end may take, in milliseconds. After a shorter time a second one could bring the round twice. */
const LONGEST_END = 5 * 60_000;

/** The round that the golfer left unfinished on this phone. */
export async function findPausedRound(): Promise<PausedRound | null> {
  const golfer = golfViewer();
  if (!golfer) return null;
  roundStore.open();
  return roundStore.pausedRound(golfer);
}

/** Goes on with the paused round in the golf view. */
export function resumeRound({ team_id: teamId }: PausedRound): void {
  if (teamId) openGolfView((opening) => golfView.openTeam({ ...opening, teamId, isTeamResume: true }));
  else openGolfView((opening) => golfView.resume(opening), { offersFirmware: false });
}

/** A paused round that was ended, for what is asked after it and its statistics. */
export type EndedRound = {
  total_score: number;
  course_id: string;
  course_name: string;
  /** As the round store gives it. */
  round_time: number;
  /** What the statistics open by: the round on the server, or the group. */
  stat_id: string;
  /** The golfer's own round. */
  round_id: string;
  /** A group played it. */
  isGame: boolean;
};

/**
 * The golfers whose rounds are on their way to the server. Meanwhile such a round isn't in the store, and is back there
 * when that fails.
 */
const ending = createValues(() => ({ golfers: [] as readonly string[] }));

const golferId = () => selectGolferId(appStore().getState()) ?? '';

export function useIsRoundEnding(): boolean {
  const golfer = useAppSelector(selectGolferId) ?? '';
  return useValue(ending, 'golfers').includes(golfer);
}

/**
 * Ends the paused round and brings it to the server; gives null when nothing was brought. Fails for a golfer who has
 * signed out meanwhile: whoever uses the phone now has nothing to do with it.
 */
export async function endPausedRound(): Promise<EndedRound | null> {
  const golfer = golferId();
  ending.set('golfers', [...ending.get('golfers'), golfer]);
  const ended = await within(LONGEST_END, bringPausedRound()).catch(() => null);
  ending.set(
    'golfers',
    ending.get('golfers').filter((other) => other !== golfer),
  );
  if (golferId() !== golfer) throw new Error('The golfer has signed out');
  return ended ?? null;
}

async function bringPausedRound(): Promise<EndedRound | null> {
  const token = sessionToken();
  const round = await findPausedRound();
  if (!token || !round) return null;
  const { team_id: teamId, round_id: ownId = '' } = round;
  const id = teamId
    ? await roundStore.endTeamRound({ token, teamId, roundId: round.is_creator ? null : ownId })
    : await roundStore.endRound(token);
  if (!id) return null;
  return {
    total_score: round.total_score ?? 0,
    course_id: round.course_id ?? '',
    course_name: round.course_name ?? '',
    round_time: round.round_time ?? 0,
    stat_id: id,
    round_id: teamId ? ownId : id,
    isGame: Boolean(teamId),
  };
}

/**
 * Whether a round may open, that of `teamId` if it is a group's. While another one lies paused, the golfer is told so and
 * can go on with that one; the group's own goes on at once. None may while one is being saved, of which the golfer is told
 * too, nor for a golfer who has signed out meanwhile.
 */
export async function mayOpenRound(teamId?: string): Promise<boolean> {
  if (ending.get('golfers').includes(golferId())) {
    showErrorAlert(translate('The round is being saved. The next one can start after that.'));
    return false;
  }
  const session = sessionToken();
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
