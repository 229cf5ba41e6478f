import type { Golfer } from './golfers';
import type { World } from './index';
import type { WorldRound } from './rounds';

type GroupMember = { golfer: Golfer; round: WorldRound };

/** Who has played a group's round, and how. */
export function groupMembers({ golfers }: World, teamId: string): GroupMember[] {
  return [...golfers.values()].flatMap((golfer) =>
    golfer.rounds.filter(({ team_id }) => teamId && team_id === teamId).map((round) => ({ golfer, round })),
  );
}

/** A round of the golfer's own, or of somebody with whom the golfer has played it. */
export function visibleRound(world: World, golfer: Golfer, id: string): WorldRound | undefined {
  const own = golfer.rounds.flatMap((round) => [
    round,
    ...groupMembers(world, round.team_id).map((each) => each.round),
  ]);
  return own.find(({ _id }) => _id === id);
}
