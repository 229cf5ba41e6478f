/*
 * Puts rounds and saved holes into the field names that each platform's golf view reads. Both
 * platforms get much the same facts, but lists and missing values differ: Android's records hold
 * arrays and are turned into JSON later, while the iPhone's join numbers with commas. Two helpers
 * supply the fields that a new round names alike on both. A change to a shared fact therefore
 * often needs two edits, one in each platform's function.
 */
import type { NewRound, SavedHole } from './types';

/** A new round in the words of Android's golf view, which gets devices, token and theme beside it. */
export function androidRound(round: NewRound): object {
  const { course, secondCourse, tee, posting } = round;
  // Without a second course, the combineCourse fields are undefined here, and JSON.stringify
  // leaves them out.
  return {
    courseId: course.id,
    courseName: course.name,
    s1: course.title,
    s2: course.subtitle,
    s3: secondCourse?.title ?? '',
    s4: secondCourse?.subtitle ?? null,
    combineCourseId: secondCourse?.id,
    combineCourseName: secondCourse?.name,
    isCombine: secondCourse !== null,
    teeBoxOrder: tee.order,
    teeBoxName: tee.name,
    totalYardsHole: tee.yards,
    gender: tee.gender,
    accessToken: round.token,
    lng: course.longitude,
    lat: course.latitude,
    roundId: '',
    selectedHole: round.firstHole,
    city: course.city,
    stateShort: course.state,
    isNineHole: round.isNineHole,
    roundType: round.part,
    languageCode: round.language,
    teeboxPosition: tee.position,
    golfMode: round.golfMode,
    device_sound_url: round.soundAddress,
    lumora_plus_url: round.shopAddress,
    ...company(round),
    hcpList: posting?.allocations ?? null,
    ...customs(round),
  };
}

/**
 * Goes to the iPhone as an object, not as JSON, so devices and user id travel inside it. Yards of
 * [380, 165] become "380,165", and missing allocations become "" where Android gets null.
 */
export function iphoneRound(round: NewRound): object {
  const { course, secondCourse, tee, posting } = round;
  return {
    id_course: course.id,
    courseName: course.name,
    courseTitle: course.title,
    courseSubtitle: course.subtitle,
    courseTitle2: secondCourse?.title ?? '',
    courseSubtitle2: secondCourse?.subtitle ?? null,
    // A missing value can't be handed over as undefined.
    ...(secondCourse && { combineCourseId: secondCourse.id, combineCourseName: secondCourse.name }),
    isCombine: secondCourse !== null,
    displayOrder: tee.order,
    teeName: tee.name,
    ydsHole: tee.yards.join(),
    gender: tee.gender,
    token: round.token,
    longitude: course.longitude,
    latitude: course.latitude,
    isRoundFirstTime: 'first',
    roundId: '',
    selectedHole: round.firstHole,
    city: course.city,
    stateShort: course.state,
    isNineHole: round.isNineHole,
    selectedPlayType: round.part,
    language: round.language,
    devices: round.devices,
    teeboxPosition: tee.position,
    golfMode: round.golfMode,
    ...company(round),
    hcpList: posting?.allocations?.join() ?? '',
    user_id: round.userId,
    ...customs(round),
  };
}

/** Who plays, and whether the round is posted: the same words on both. */
function company({ players, guests, posting, secondCourse }: NewRound) {
  // An unposted round has USGA false and null details together.
  return {
    members: players,
    USGADetails: posting?.details ?? null,
    USGA: posting !== null,
    guest: guests,
    // Also for a golfer who plays alone.
    is_group: secondCourse === null,
  };
}

function customs({ invitationCode, posting, scoringOptions }: NewRound) {
  // The count repeats the one in the posting's details, or is 0 when the round isn't posted.
  // Scoring options are left out entirely when there was no choice, not sent as undefined.
  return {
    invitation_code: invitationCode,
    playedBy: 'WALKING',
    USGA_HOLE_COUNT: posting?.details.USGA_HOLE_COUNT ?? 0,
    ...(scoringOptions && { scoring_options: scoringOptions }),
  };
}

/**
 * Yards hold just the played holes, so a back nine is padded in front: [380, 165] becomes nine
 * zeros, 380, 165, and hole 10 sits at index 9. Other parts start at the first hole and need no
 * padding.
 */
export function androidHole({ course, tee, part, ...hole }: SavedHole): object {
  return {
    courseId: course.id,
    courseName: course.name,
    s1: course.title,
    s2: course.subtitle,
    teeBoxOrder: tee.order,
    teeBoxName: tee.name,
    // Android counts from the course's first hole.
    totalYardsHole: [...(part === 'BACK 9' ? Array(9).fill(0) : []), ...tee.yards],
    accessToken: hole.token,
    lng: course.longitude,
    lat: course.latitude,
    roundId: hole.roundId,
    selectedHole: hole.hole,
    city: course.city,
    stateShort: course.state,
    isNineHole: part !== '',
    roundType: part,
    languageCode: hole.language,
  };
}

/**
 * Sends the yards unpadded, also for a back nine. A saved hole has no flag for nine holes, so any
 * part other than "" sets it.
 */
export function iphoneHole({ course, tee, part, ...hole }: SavedHole): object {
  return {
    id_course: course.id,
    courseName: course.name,
    courseTitle: course.title,
    courseSubtitle: course.subtitle,
    displayOrder: tee.order,
    teeName: tee.name,
    ydsHole: tee.yards.join(),
    token: hole.token,
    longitude: course.longitude,
    latitude: course.latitude,
    isRoundFirstTime: 'first',
    roundId: hole.roundId,
    selectedHole: hole.hole,
    city: course.city,
    stateShort: course.state,
    isNineHole: part !== '',
    selectedPlayType: part,
    language: hole.language,
  };
}
