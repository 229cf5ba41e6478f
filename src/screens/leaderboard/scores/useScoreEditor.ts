import { useState } from 'react';
import { SocketSservice } from '@/api/SocketSservice';
import { holesOf, opened } from '@/screens/leaderboard/scores/holeEditing';
import { whenRealtime } from '@/social/realtime';
import type { TournamentHole, TournamentRound } from '@/store/leaderboard/records';

/** What the host changes: one hole of one of a player's rounds at a time. Others than saved changes are dropped. */
export function useScoreEditor(rounds: readonly TournamentRound[], firstRound: number) {
  const [roundPlace, setRoundPlace] = useState(firstRound);
  const round = rounds[roundPlace];
  const holes = holesOf(round);
  /** As they were sent in this visit, by round and hole. */
  const [saved, setSaved] = useState<ReadonlyMap<string, TournamentHole>>(new Map());
  /** The holes that have got their mark since the round was opened. */
  const [marked, setMarked] = useState<ReadonlySet<number>>(new Set());
  const openHole = (of: TournamentRound | undefined, place: number | undefined): TournamentHole | undefined => {
    if (!of || place === undefined) return undefined;
    const hole = of.hole_data?.[place];
    return saved.get(`${of._id}/${place}`) ?? (hole && opened(hole));
  };
  const [place, setPlace] = useState(holes[0]?.place);
  const [hole, setHole] = useState(() => openHole(round, holes[0]?.place));

  function showHole(next: number) {
    setPlace(next);
    setHole(openHole(round, next));
  }

  function showRound(next: number) {
    const first = holesOf(rounds[next])[0]?.place;
    setRoundPlace(next);
    setMarked(new Set());
    setPlace(first);
    setHole(openHole(rounds[next], first));
  }

  /** Moves by one hole, as far as the round goes. */
  function move(by: 1 | -1) {
    const next = holes[holes.findIndex((each) => each.place === place) + by];
    if (next) showHole(next.place);
  }

  /** Calls back once the hole has gone out; without a connection it keeps what was entered, and no mark. */
  function save(onSent: () => void) {
    if (!hole || !round || place === undefined) return;
    const sent = { ...hole, roundId: round._id, tournament_id: round.tournament_id, isCompleted: true };
    return whenRealtime(() => {
      SocketSservice.emit('scoreAdd', { roundData: [sent] });
      setSaved((now) => new Map(now).set(`${round._id}/${place}`, sent));
      setMarked((now) => new Set(now).add(place));
      onSent();
    });
  }

  const isSaved = (each: { hole: TournamentHole; place: number }) =>
    Boolean(each.hole.isCompleted) || marked.has(each.place);
  return { roundPlace, holes, place, hole, setHole, showHole, showRound, move, save, isSaved };
}
