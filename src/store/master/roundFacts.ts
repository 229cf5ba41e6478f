import { formatDate, getCourseName, getParValue, getYards, minutesToHours } from '@/core/Utils';
import { translate } from '@/i18n/Localization';
import type { Flag, GolfRound, RoundHole } from '@/store/master/records';

type Round = Partial<GolfRound>;

export const isOn = (flag: Flag | undefined) => flag === true || flag === 1;
/** Says no; a missing flag says nothing. */
export const isOff = (flag: Flag | undefined) => flag === false || flag === 0;

/** Some servers write a missing text out. */
const isText = (text: string | undefined): text is string => Boolean(text) && text !== 'undefined';

/** A course's name in two lines, as headings show it: what it is called, and what it is. */
export function courseLines(name: string | undefined): string[] {
  if (!name) return [translate('no course name found')];
  return [getCourseName(name, true), getCourseName(name, false) ?? ''].map((line) => line.trim()).filter(Boolean);
}

/** The course of a round, or both, each in the lines of its name. */
export function roundCourses({ usga_details, courseName, isCombine, combined_round }: Round): string[][] {
  const second = isOn(isCombine) ? combined_round?.courseName : undefined;
  return [courseLines(usga_details?.course_name || courseName), ...(second ? [courseLines(second)] : [])];
}

/** How lists name a round: by its course, or by its leaderboard. */
export function roundTitle({ is_tournament, tournament, courseName }: Round): string {
  const leaderboard = isOn(is_tournament) ? tournament?.tournament_name : undefined;
  return leaderboard || courseName || translate('no course name found');
}

export function roundPlace({ courseCity, courseState }: Round): string {
  if (!isText(courseCity)) return 'No Address Found.';
  return isText(courseState) ? `${courseCity}, ${courseState}` : courseCity;
}

/** As "05 MAR 2026", or "" without a date. */
export function roundDate({ createdAt }: Round): string {
  return formatDate(createdAt, 'DD MMM YYYY').toUpperCase();
}

export function roundScore({ TotalScore, totalScore }: Round): number {
  return TotalScore || totalScore || 0;
}

export function roundTime({ totalTime }: Round): string {
  return minutesToHours(Number(totalTime));
}

export function hasScores(holes: readonly RoundHole[]): boolean {
  return holes.some(({ isCompleted }) => isOn(isCompleted));
}

/** A score to par as golfers write it; `isPlayed` tells even par from a round without a score. */
export function scoreToPar(score: number | undefined, isPlayed: boolean): string {
  if (score) return String(getParValue(score, true));
  return score === 0 && isPlayed ? 'E' : '-';
}

/** The length of a shot with its unit. */
export function shotLength(metres: number | undefined, inYards: boolean): string {
  return `${getYards(metres, inYards)}\u00A0${inYards ? 'Y' : 'M'}`;
}
