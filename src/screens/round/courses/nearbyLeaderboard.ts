/*
 * Derives the properties of a leaderboard's card from the tournament, the golfer's id and today's
 * date, without changing any of them. Missing courses, members or host details become empty values
 * instead of errors.
 */
import dayjs from 'dayjs';
import type { Tournament } from '@/store/leaderboard/records';
import { profilePicture } from '@/ui';

/** What the card of a leaderboard says to this golfer. */
export function cardOf(tournament: Tournament, golferId: string | undefined) {
  const { tournament_name, course_info, admin_details, members, start_dt, end_dt } = tournament;
  const [first] = course_info ?? [];
  // The golfer's own entries among the members. Being listed makes one invited, and one accepted
  // entry is enough for `hasAccepted`. The host check below also needs a known id, since two
  // missing ids would compare as equal.
  const own = (members ?? []).filter(({ user_id }) => user_id === golferId);
  return {
    title: tournament_name,
    subTitle: [first?.courseName, first?.courseCity].filter(Boolean).join(','),
    creator: admin_details?.full_name ?? '',
    creatorImage: profilePicture(admin_details?.profile_image),
    isHost: golferId !== undefined && golferId === admin_details?._id,
    isInvited: own.length > 0,
    hasAccepted: own.some(({ has_accepted }) => has_accepted),
    isLive: isPlayedToday(start_dt, end_dt),
    tournamentData: tournament,
  };
}

/** Whole days count, on the phone's own clock. */
function isPlayedToday(start: string, end: string): boolean {
  const today = dayjs();
  // Both ends are included. At 9:00 a board starting at 18:00 the same day is already live,
  // because hours are ignored.
  return !today.isBefore(dayjs(start), 'day') && !today.isAfter(dayjs(end), 'day');
}
