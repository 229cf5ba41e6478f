/*
 * Describes a golfer to others in two forms: an entry in someone's list of friends, which depends
 * on who is looking, and a summary, which doesn't. Both take their figures from finished rounds
 * alone and share the same handicap fields.
 */
import type { Friend, FriendSummary } from '@/store/friends/records';
import { roomBetween } from './chats';
import { friendshipBetween, nameOf, statusOf } from './friendships';
import type { Golfer } from './golfers';
import type { World } from './index';
import { finishedRounds, latestFirst, statisticsOf } from './statistics';

/** `other` as the lists of `golfer` show them. */
export function friendRecord(world: World, golfer: Golfer, other: Golfer): Friend {
  const { _id, phone, profile_image } = other.profile;
  const finished = latestFirst(finishedRounds(other.rounds));
  // Undefined for a golfer without finished rounds, in which case the fields about the last round
  // are left out of the record.
  const [last] = finished;
  // `_id` is that of the friendship, or the other golfer's own where there is none; `user_id` is
  // the golfer's in either case. Days since the last round are rounded down, so 30 hours count as
  // 1.
  return {
    _id: friendshipBetween(world, golfer.profile._id, _id)?._id ?? _id,
    user_id: _id,
    name: nameOf(other),
    phone,
    profile_image: String(profile_image),
    status: statusOf(world, golfer, other),
    is_user: true,
    chat_room: roomBetween(world, golfer.profile._id, _id)?._id ?? '',
    ...handicapOf(other),
    home_course: String(other.profile.courseName ?? ''),
    round_count: finished.length,
    ...(last
      ? {
          last_round_score: last.totalScore,
          last_round_played: Math.floor((Date.now() - Date.parse(last.createdAt)) / 86_400_000),
        }
      : {}),
  };
}

/**
 * A handicap of 0 is kept, since just null and undefined become null.
 */
function handicapOf({ profile }: Golfer) {
  return {
    handicap: (profile.handicap as number | null | undefined) ?? null,
    handicap_display: (profile.handicap_display as string | undefined) ?? null,
    is_connected: (profile.usga_details as { is_connected?: boolean } | null)?.is_connected === true,
  };
}

export function friendSummary(golfer: Golfer): FriendSummary {
  const { first_name, last_name, profile_image, has_handicap, courseName } = golfer.profile;
  const finished = finishedRounds(golfer.rounds);
  const { bestRound, avgBestPar } = statisticsOf({ ...golfer, rounds: finished });
  // Score and par must both match, because the same total can come from courses of different par:
  // 80 on a par of 70 isn't 80 on a par of 72.
  const best = finished.find(({ totalScore, AverageScore }) => totalScore === bestRound && AverageScore === avgBestPar);
  const [last] = latestFirst(finished);
  return {
    first_name,
    last_name,
    profile_image: String(profile_image),
    has_handicap: has_handicap === true,
    ...handicapOf(golfer),
    courseName: String(courseName ?? ''),
    bestRound: best
      ? { best_round_course: best.courseName, best_round_par: best.AverageScore, best_round_score: best.totalScore }
      : {},
    lastRound: last
      ? { last_round_course: last.courseName, last_round_par: last.AverageScore, last_round_score: last.totalScore }
      : {},
  };
}
