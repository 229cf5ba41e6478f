/*
 * Checks how `teeChoice` joins the distances of a tee, the positions and the scorecard hole by
 * hole. The distances set the number of holes: the three in `tee` give three entries even where
 * positions and card are shorter.
 */
import type { CourseTee } from '@/device/courses/tees';
import { type CourseHoles, teeChoice } from '@/social/invitations/teeChoice';

const places = { teeLat1: '1', teeLon1: '-1', teeLat2: '2', teeLon2: '-2', teeLat3: '3', teeLon3: 0, teeLat5: '' };
const holes: CourseHoles = {
  positions: [places, { teeLat1: '', teeLon1: '' }],
  men: { parHole: [4, 3], hcpHole: [7, 15] },
  women: { parHole: [5], hcpHole: [1] },
};
const tee = (displayOrder: number, gender = 'men'): CourseTee => ({
  teeName: 'White',
  teeColorValue: 'FFFFFF',
  displayOrder,
  gender,
  ydsHole: [380, 165, 410],
});

// In the first row, order 6 would mean place 7 and is capped at 5. Places 5, 4 and 3 lack a usable
// latitude or longitude, so place 2 is taken; the second hole falls through to place 1 and returns
// its empty strings.
test.each<[string, CourseTee, CourseHoles, object[]]>([
  [
    'from the nearest tee whose place is known',
    tee(6),
    holes,
    [
      { tBoxDistance: 380, startLat: '2', startLon: '-2', par: 4, hcp: 7 },
      { tBoxDistance: 165, startLat: '', startLon: '', par: 3, hcp: 15 },
      { tBoxDistance: 410, par: 0, hcp: 0 },
    ],
  ],
  [
    "with the women's card",
    tee(0, 'wmn'),
    { ...holes, positions: [] },
    [
      { tBoxDistance: 380, par: 5, hcp: 1 },
      { tBoxDistance: 165, par: 0, hcp: 0 },
      { tBoxDistance: 410, par: 0, hcp: 0 },
    ],
  ],
  [
    'though the service knew nothing',
    tee(0),
    { positions: [], men: undefined, women: undefined },
    [{ tBoxDistance: 380 }, { tBoxDistance: 165 }, { tBoxDistance: 410 }],
  ],
])("a group's round is played %s", (_, chosen, known, holeDetails) => {
  expect(teeChoice(chosen, known)).toEqual({
    teeBoxOrder: chosen.displayOrder,
    teeBox: 'White',
    gender: chosen.gender,
    commute: 'WALKING',
    holeDetails,
  });
});
