import type { Course } from '@/core/defaultCourse';
import { run } from '@/core/run';
import { sleep } from '@/core/sleep';
import { getCourseName, standInCourse } from '@/core/Utils';
import { type CourseTee, type CourseTees, teePosition } from '@/device/courses/tees';
import { openGolfView } from '@/device/golfView/openGolfView';
import { mayOpenRound } from '@/device/golfView/pausedRound';
import { golfView } from '@/native/golfView';
import type { NewRound, Opening, RoundPart } from '@/native/golfView/types';
import { appStore } from '@/store/appStore';

/** What the golfer has chosen for a round: the course with its tees and holes, the players, and the rest of `NewRound`. */
export type RoundSetUp = CourseTees &
  Pick<NewRound, 'players' | 'guests' | 'invitationCode' | 'posting' | 'scoringOptions'> & {
    course: Course;
    /** A nine-hole course whose holes follow. */
    secondCourse?: Course | null;
    /** That of `tees` itself. */
    tee: CourseTee;
    firstHole: 1 | 10;
    /** Nine holes of a course that has more are played. */
    isNineHole: boolean;
  };

/** The course data service's, for a course that has no id of its own. */
const UNNAMED_COURSE = 'WMi1DLt5Fs3P';
/** How long, in milliseconds, the golf view takes to cover the page from which it was opened. */
const COVERING = 1000;

/** Whether the golfer still picks the games before the round opens; a round on two courses has none. */
export function hasGameStep({ secondCourse }: Pick<RoundSetUp, 'secondCourse'>): boolean {
  return !secondCourse && profileOf()?.controls?.display_leaderboard_widget === 'yes';
}

/**
 * Opens a round that begins. Answers true once the page may give way to the home, and false when nothing was opened:
 * another round lies paused, or the golf view is open already, after a second press.
 */
export async function openNewRound(setUp: RoundSetUp): Promise<boolean> {
  if (!(await mayOpenRound())) return false;
  if (run.get('isInGolf') || !openGolfView((opening) => golfView.openNew(newRound(setUp, opening)))) return false;
  run.set('notFocus', true);
  await sleep(COVERING);
  return true;
}

function newRound(setUp: RoundSetUp, opening: Opening): NewRound {
  const { course, secondCourse, tee, tees, firstHole, invitationCode, posting, scoringOptions } = setUp;
  const settings = profileOf()?.settings ?? {};
  const part = partOf(setUp);
  return {
    ...opening,
    course: {
      id: course.id_course || UNNAMED_COURSE,
      name: course.courseName,
      ...courseTitles(course.courseName || standInCourse(profileOf())?.courseName),
      latitude: Number(course.latitude) || 0,
      longitude: Number(course.longitude) || 0,
      city: course.city ?? '',
      state: course.stateShort ?? '',
    },
    secondCourse: secondCourse
      ? { id: secondCourse.id_course, name: secondCourse.courseName, ...courseTitles(secondCourse.courseName) }
      : null,
    tee: {
      name: tee.teeName,
      order: tee.displayOrder,
      gender: tee.gender,
      yards: tee.ydsHole ?? [],
      position: teePosition(tee, tees),
    },
    firstHole,
    isNineHole: part !== '',
    part,
    // Two courses are played alone.
    players: secondCourse ? [] : setUp.players,
    guests: secondCourse ? [] : setUp.guests,
    invitationCode,
    posting,
    scoringOptions,
    soundAddress: String(settings.find_device_sound_url ?? ''),
    shopAddress: String(settings.lumora_plus_webpage_url ?? ''),
  };
}

/** A course of nine holes is played whole, and so is a round that is posted as one of eighteen. */
function partOf({ secondCourse, holeCount, posting, isNineHole, firstHole }: RoundSetUp): RoundPart {
  const isWhole = !isNineHole || secondCourse || holeCount <= 9 || posting?.details.USGA_HOLE_COUNT === 18;
  if (isWhole) return '';
  return firstHole === 1 ? 'FRONT 9' : 'BACK 9';
}

/** The two lines in which the golf view shows a course's name. */
export function courseTitles(name: string | null | undefined) {
  return { title: getCourseName(name, true), subtitle: getCourseName(name, false) };
}

const profileOf = () => appStore().getState().ProfileReducer.profileDetails?.data;
