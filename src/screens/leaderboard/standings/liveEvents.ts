import type { Standing, Tournament, TournamentMember, TournamentRound } from '@/store/leaderboard/records';

/** A player's round has changed: the round as it now stands and, by the players' ids, what it makes of their standing. */
export type ScoreAdded = { data?: Partial<TournamentRound>; pos?: Record<string, Standing> } | null;

/** Somebody has joined the leaderboard. */
export type GolferJoined = {
  data?: {
    members_details?: Pick<TournamentMember, '_id'> &
      Partial<
        Pick<
          TournamentMember,
          'first_name' | 'last_name' | 'joined_status' | 'member_image' | 'profile_image' | 'team_name'
        >
      >;
  };
} | null;

/** The leaderboard after a score; it stays the same for one that doesn't concern it. */
export function withScore(tournament: Tournament, event: ScoreAdded): Tournament {
  const { data, pos } = event ?? {};
  const player = data?.userId;
  if (!data || !player || !pos) return tournament;
  return withMember(tournament, player, (member) => ({
    ...member,
    pos_data: pos[player],
    rounds: withRound(member.rounds ?? [], data),
  }));
}

/** A player's rounds after a score in one of them, which may be new. */
export function withRound(rounds: TournamentRound[], changed: Partial<TournamentRound>): TournamentRound[] {
  const { _id, roundData, playedHoles } = changed;
  if (!_id || !roundData) return rounds;
  // The standings read one list of holes, the host's corrections the other.
  const news = { roundData, hole_data: roundData, playedHoles: playedHoles ?? 0 };
  if (!rounds.some((round) => round._id === _id)) return [...rounds, { ...changed, ...news } as TournamentRound];
  return rounds.map((round) => (round._id === _id ? { ...round, ...news } : round));
}

/** The leaderboard with who has joined, invited before or not. */
export function withJoined(tournament: Tournament, event: GolferJoined): Tournament {
  const golfer = event?.data?.members_details;
  if (!golfer?._id) return tournament;
  const { _id, joined_status = true } = golfer;
  const known = withMember(tournament, _id, (member) => ({ ...member, active: true, joined_status }));
  if (known !== tournament) return known;
  const member = {
    ...golfer,
    user_id: _id,
    active: true,
    joined_status,
    has_accepted: false,
    is_tournament_HDCP: false,
    rounds: [] as TournamentRound[],
  } as TournamentMember;
  return { ...tournament, members: [...(tournament.members ?? []), member] };
}

function withMember(
  tournament: Tournament,
  player: string,
  change: (member: TournamentMember) => TournamentMember,
): Tournament {
  const members = tournament.members ?? [];
  if (!members.some(({ user_id }) => user_id === player)) return tournament;
  return { ...tournament, members: members.map((each) => (each.user_id === player ? change(each) : each)) };
}
