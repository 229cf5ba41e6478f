/*
 * Runs rounds that golfers play as a group: setting one up, inviting, joining and showing who
 * takes part. A team keeps no list of members; joining puts a round with the team's id at the head
 * of the golfer's own rounds, and groupMembers is asked for who is in. teeUp stores the team and
 * lets the host in before anyone is told, and answerInvitation then lets a guest in and tells the
 * host.
 */
import type { GroupAnswer, GroupGame } from '@/store/friends/records';
import { Refusal } from '../Refusal';
import { courses, type WorldCourse } from './courses';
import { nameOf } from './friendships';
import { type Golfer, newId } from './golfers';
import { groupMembers } from './groups';
import type { World } from './index';
import { type News, notify, type Reach, settle } from './notifications';
import { playRound } from './rounds';
import { idOf } from './variation';

/** A group's round that golfers can still join. */
export type Team = {
  _id: string;
  /** Links to the round carry it; "CV_" tells them from those to leaderboards. */
  code: string;
  createdBy: string;
  /** Where in the world's courses, and which of the course's tees. */
  course: number;
  teeBoxOrder: number;
  /** "" for the whole course, else the nine holes that are played. */
  roundType?: string;
};

export function invitationTo({ _id }: Team, host: Golfer, courseName: string): News {
  return {
    notification_type: 'round_request_received',
    title: `${nameOf(host)} invites you to a round`,
    description: courseName,
    icon: String(host.profile.profile_image),
    priority: 'high',
    notification_data: { team_id: _id },
  };
}

/** Starts a group's round and invites the others to it, as the host's golf view does. */
export function teeUp(
  reach: Reach,
  host: Golfer,
  invited: Golfer[],
  course: number,
  plan: Partial<Pick<Team, 'code' | 'teeBoxOrder' | 'roundType'>> = {},
): Team {
  // The plan comes last and replaces the code and the tee; a key given as undefined would wipe the
  // default too.
  const team = {
    _id: newId(),
    code: `CV_${newId().slice(0, 8)}`,
    createdBy: host.profile._id,
    course,
    teeBoxOrder: 2,
    ...plan,
  };
  reach.world.teams.push(team);
  joinRound(team, host);
  const { courseName } = courseOf(team);
  for (const golfer of invited) notify(reach, golfer, invitationTo(team, host, courseName), 'gameinvitation');
  return team;
}

/**
 * Gives the golfer an unplayed round of the team at once, without checking whether there is one;
 * answerInvitation does that beforehand.
 */
export function joinRound(
  { _id, createdBy, course, teeBoxOrder, roundType = '' }: Team,
  golfer: Golfer,
  details: object = {},
): void {
  const group = { team_id: _id, is_group: true, game_over: false, created_by: createdBy };
  const userId = golfer.profile._id;
  const now = new Date().toISOString();
  const start = { _id: idOf(`round of ${userId} in ${_id}`), createdAt: now, savedAt: now };
  const unplayed = { userId, daysAgo: 0, course, overPar: 0, played: 0, teeBoxOrder, roundType };
  // Details win over the team's values, which lets a guest play from another tee than the host's.
  golfer.rounds.unshift(playRound({ ...unplayed, ...start, ...group, ...details }));
}

const courseOf = ({ course }: Team) => courses[course] as WorldCourse;

/**
 * Throws instead of returning undefined, so callers can use the result unchecked.
 */
export function teamOf({ teams }: World, id: string): Team {
  const team = teams.find(({ _id }) => _id === id);
  if (!team) throw new Refusal('This round no longer exists.', 404);
  return team;
}

export function isMember(world: World, teamId: string, golfer: Golfer): boolean {
  // Compares the objects themselves, so the golfer must be the one that the world holds, not a
  // copy.
  return groupMembers(world, teamId).some((member) => member.golfer === golfer);
}

export function answerInvitation(reach: Reach, golfer: Golfer, { team_id, teeBox, teeBoxOrder }: GroupAnswer): void {
  const { world } = reach;
  const team = teamOf(world, team_id);
  // Checked before joining, as a second answer would add a second round.
  if (isMember(world, team_id, golfer)) throw new Refusal('You have already joined this round.', 409);
  joinRound(team, golfer, { teeBox, teeBoxOrder });
  settle(reach, golfer, { team_id });
  // The guest is in even if the host is no longer among the golfers; only the notice falls away.
  const host = world.golfers.get(team.createdBy);
  if (host) notify(reach, host, { notification_type: 'round_joined', title: `${nameOf(golfer)} joins your round` });
}

/** What an invitation shows before it is answered. */
export function basicDetails(world: World, id: string) {
  const team = teamOf(world, id);
  const { id_course, courseName, holes } = courseOf(team);
  return {
    courseId: id_course,
    courseName,
    totalHoles: holes.length,
    teeBoxOrder: team.teeBoxOrder,
    members: groupMembers(world, id).map(({ golfer: { profile } }) => ({
      first_name: profile.first_name,
      last_name: profile.last_name,
      profile_image: profile.profile_image,
    })),
  };
}

export function groupGame(world: World, id: string): GroupGame[] {
  // is_creator rests on created_by, which joinRound copied onto the round, so the team itself
  // isn't needed.
  return groupMembers(world, id).map(({ golfer: { profile }, round }) => ({
    ...round,
    user_profile: {
      first_name: profile.first_name,
      profile_image: String(profile.profile_image),
      is_creator: round.created_by === profile._id,
      is_guest: profile.is_guest,
    },
  }));
}
