import { showErrorAlert } from '@/core/ToastMessage';
import { courseTitles } from '@/device/golfView/newRound';
import { golfViewer } from '@/device/golfView/openGolfView';
import { golfView } from '@/native/golfView';
import type { RoundPart } from '@/native/golfView/types';
import type { GolfRound, RoundHole } from '@/store/master/records';

/**
 * Opens a hole of a saved round to be corrected; `round` has all of its holes, whichever of them the page shows. A round
 * on two courses can't be corrected: the golfer is told so, and the answer is false.
 */
export function openSavedHole(round: GolfRound, { hole }: Pick<RoundHole, 'hole'>): boolean {
  if (round.isCombine) {
    showErrorAlert("You can't update combine round data.");
    return false;
  }
  const viewer = golfViewer();
  if (!viewer) return false;
  golfView.openHistory({
    ...viewer,
    roundId: round._id,
    hole,
    course: {
      id: round.courseId,
      name: round.courseName,
      ...courseTitles(round.courseName),
      latitude: Number(round.courseLatitude) || 0,
      longitude: Number(round.courseLongitude) || 0,
      city: round.courseCity ?? '',
      state: round.courseState ?? '',
    },
    tee: {
      name: round.teeBox,
      order: round.teeBoxOrder ?? 0,
      yards: (round.roundData ?? []).map(({ tBoxDistance }) => tBoxDistance),
    },
    part: (round.roundType ?? '') as RoundPart,
  });
  return true;
}
