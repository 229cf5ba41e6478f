/*
 * Turns a device's downloaded bytes into rounds by id. `takeStock` chooses the records to decode,
 * and each is then joined with its course and the golfer's clubs.
 */
import { sleep } from '@/core/sleep';
import type { CourseInfo } from '@/device/courses/courseInfo';
import type { DownloadedHistory } from '@/device/deviceState';
import { type DeviceRound, deviceRound } from '@/device/storedRounds/deviceRound';
import { readScoreRecord } from '@/device/storedRounds/scoreRecord';
import { readShotRecord } from '@/device/storedRounds/shotRecord';
import { type EarlierDownloads, takeStock } from '@/device/storedRounds/takeStock';
import type { GolferClub } from '@/store/master/records';

type Surroundings = EarlierDownloads & {
  courseOf(courseNumber: number): Promise<CourseInfo | undefined>;
  clubs: readonly GolferClub[];
};

type BuiltRounds = Omit<ReturnType<typeof takeStock>, 'rounds'> & {
  /** By their ids. */
  rounds: Map<string, DeviceRound>;
};

/** Decodes the rounds that the server lacks, one at a time, so that the screen can be drawn in between. */
export async function buildRounds(
  history: Pick<DownloadedHistory, 'model' | 'scoreBytes' | 'shotBytes'>,
  { courseOf, clubs, ...earlier }: Surroundings,
): Promise<BuiltRounds> {
  const { model } = history;
  // Holds promises, not courses: even one that resolves to undefined counts as known, so three
  // rounds on one course ask for it once, found or not.
  const courses = new Map<number, Promise<CourseInfo | undefined>>();
  const lookUp = (courseNumber: number) => {
    const course = courses.get(courseNumber) ?? courseOf(courseNumber);
    courses.set(courseNumber, course);
    return course;
  };
  const stock = takeStock(history, earlier);
  // `areAll` starts as `takeStock` found it and can only turn false below, when a course is
  // missing and its round is left out.
  const built: BuiltRounds = { ...stock, rounds: new Map() };
  for (const { id, scores, shots } of stock.rounds) {
    await sleep(0);
    const score = readScoreRecord(scores);
    const course = await lookUp(score.courseNumber);
    // A round may come without shots; it is built from its scores all the same.
    if (course) built.rounds.set(id, deviceRound(model, score, shots && readShotRecord(model, shots), course, clubs));
    else built.areAll = false;
  }
  return built;
}
