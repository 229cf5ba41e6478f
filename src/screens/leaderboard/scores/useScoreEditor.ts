/*
 * Keeps a player's rounds and the host's corrections to them in one state value, while the round
 * and the hole on view are held beside it as an id and a place. What is entered goes through
 * setHole into the corrections, under a key made of round and place, and save sends the hole and
 * waits for the answer. News of the leaderboard puts new rounds into the same state. Both sides
 * change it by functions of the latest value, so neither overwrites the other's work.
 */
import { useState } from 'react';
import { NO_ANSWER } from '@/api/answers';
import { showErrorAlert } from '@/core/ToastMessage';
import { useLasting } from '@/core/useLasting';
import { translate } from '@/i18n/Localization';
import { useLeaderboardNews } from '@/screens/leaderboard/live/useLeaderboardNews';
import {
  type Corrected,
  type Correction,
  correctedHole,
  keyOf,
  withCorrection,
  withRounds,
} from '@/screens/leaderboard/scores/corrections';
import { changesBetween, holesOf } from '@/screens/leaderboard/scores/holeEditing';
import { sendScore } from '@/screens/leaderboard/scores/sendScore';
import { withRound } from '@/screens/leaderboard/standings/liveEvents';
import { roundsInOrder } from '@/screens/leaderboard/standings/playerRounds';
import { whenRealtime } from '@/social/realtime';
import type { TournamentHole, TournamentMember } from '@/store/leaderboard/records';

/** What the host changes: one hole of one of a player's rounds at a time. The rounds follow the player meanwhile. */
export function useScoreEditor(player: TournamentMember | undefined, firstRound: number) {
  const [held, setHeld] = useState<Corrected>({ rounds: player?.rounds ?? [], corrections: new Map() });
  const { rounds, corrections } = held;
  // The round is held by its id because its index can shift: with rounds 1 and 3 and the latter on
  // view at index 1, the arrival of round 2 moves it to index 2, and it stays on view.
  const [roundId, setRoundId] = useState(rounds[firstRound]?._id);
  const roundPlace = rounds.findIndex(({ _id }) => _id === roundId);
  const round = rounds[roundPlace];
  const holes = holesOf(round);
  const [place, setPlace] = useState(holes[0]?.place);
  const hole = round && place !== undefined ? correctedHole(held, round, place) : undefined;
  useFollowedRounds(player, setHeld);

  const correct = (key: string, change: (now: Correction) => Correction) =>
    setHeld((now) => withCorrection(now, key, change));
  const isAwaited = useLasting((key: string) => corrections.get(key)?.answer === 'awaited');

  /** What was changed and never sent is dropped. */
  function leaveHole() {
    if (!round || place === undefined) return;
    // A correction with an answer, 'awaited' or 'missing', has been sent and keeps its changes.
    correct(keyOf(round, place), (now) => (now.answer ? now : { ...now, changes: {} }));
  }

  function showHole(next: number) {
    leaveHole();
    setPlace(next);
  }

  function showRound(next: number) {
    leaveHole();
    setRoundId(rounds[next]?._id);
    // Read from rounds[next], since holes still belongs to the round being left until the next
    // render.
    setPlace(holesOf(rounds[next])[0]?.place);
  }

  /** Moves by one hole, as far as the round goes. */
  function move(by: 1 | -1) {
    // Before the first hole and after the last one the index finds undefined, and nothing moves.
    const next = holes[holes.findIndex((each) => each.place === place) + by];
    if (next) showHole(next.place);
  }

  function setHole(changed: TournamentHole) {
    if (!round || place === undefined || !hole) return;
    const changes = changesBetween(hole, changed);
    // The new changes are laid over the earlier ones, so an edit to another field of the hole
    // stays.
    correct(keyOf(round, place), (now) => ({ ...now, changes: { ...now.changes, ...changes } }));
  }

  /** Calls back once the server has the hole. Until then it keeps what was entered, and gets no mark. */
  function save(onSaved: () => void) {
    if (!hole || !round || place === undefined) return;
    const key = keyOf(round, place);
    // Fixed before the wait, so that later edits don't alter what the server's news is compared
    // with.
    const sent = { ...hole, roundId: round._id, tournament_id: round.tournament_id, isCompleted: true } as const;
    return whenRealtime(async () => {
      correct(key, (now) => ({ ...now, sent, answer: 'awaited' }));
      if (await sendScore(sent)) {
        onSaved();
        return;
      }
      // The rounds that came with a new connection may have shown it.
      if (!isAwaited(key)) return;
      correct(key, (now) => ({ ...now, answer: 'missing' }));
      showErrorAlert(`${translate('hole')} ${place + 1}. ${translate(NO_ANSWER)}`, true);
    });
  }

  // Without a place the key is made with -1, under which setHole and save store nothing.
  const answerTo = (at: number | undefined) => round && corrections.get(keyOf(round, at ?? -1))?.answer;
  const isSaved = (each: { hole: TournamentHole; place: number }) =>
    Boolean(each.hole.isCompleted) && !answerTo(each.place);
  const isSaving = answerTo(place) === 'awaited';
  return { rounds, roundPlace, holes, place, hole, setHole, showHole, showRound, move, save, isSaved, isSaving };
}

/** Follows what is scored in a player's rounds, after a lost connection too. */
function useFollowedRounds(
  player: TournamentMember | undefined,
  setHeld: (change: (now: Corrected) => Corrected) => void,
): void {
  useLeaderboardNews(player?.rounds[0]?.tournament_id, {
    scored(event) {
      const changed = event?.data;
      if (!changed || changed.userId !== player?.user_id) return;
      setHeld((now) => withRounds(now, roundsInOrder({ rounds: withRound(now.rounds, changed) })));
    },
    loaded({ members }) {
      const member = members?.find(({ user_id }) => user_id === player?.user_id);
      if (member) setHeld((now) => withRounds(now, roundsInOrder(member)));
    },
  });
}
