/*
 * Answers course data requests from the world's courses. The whole call is described by its path,
 * so one handler takes them all: it checks the signature, looks the operation up in a table, lets
 * that entry's `body` check the record and sends what its `answer` returns. Refusals carry 403 for
 * the signature, 404 for the operation and 400 for the body, while an unknown course is an
 * ordinary answer. The one thing that requests change is the number of courses kept for each
 * device.
 */
import { createHmac } from 'node:crypto';
import { type Request, Router } from 'express';
import sandbox from '../deployment';
import { filled, type Kind, number, oneOf, record, textOrNumber } from './kinds';
import { Refusal } from './Refusal';
import type { World } from './world';
import { listedCourse, tees, type WorldCourse } from './world/courses';

/** How far a request's time may lie from the server's, in milliseconds. */
const TOLERANCE = 15 * 60_000;

/**
 * `answer` is written as a method on purpose: TypeScript compares method parameters loosely, which
 * lets an operation with a specific body type stand in a table of `Operation<unknown>`. As a
 * function property it would be rejected under strict checking.
 */
type Operation<Body = unknown> = { body: Kind<Body>; answer(body: Body, world: World): object };
const operation = <Body>(itself: Operation<Body>): Operation => itself;

const wholeCourse = record({ id_course: filled, detailLevel: oneOf('2') });
const course = record({ id_course: filled });

/** What the service answers; a course it doesn't know gives a record without `id_course`. */
const operations: Record<string, Operation> = {
  CourseResponseCodeDetails: operation({
    body: record({ id_courseInt: textOrNumber, detailLevel: oneOf('2') }),
    // The number may arrive as 12 or "12"; both find the same course after `Number`.
    answer({ id_courseInt }, { courses }) {
      const found = courses.find((each) => each.id_courseInt === Number(id_courseInt));
      return found ? { id_course: found.id_course } : unknownCourse;
    },
  }),
  CourseDetails: operation({ body: wholeCourse, answer: ofCourse(listedCourse) }),
  CourseTeeDetails: operation({
    body: wholeCourse,
    answer: ofCourse(({ id_course, holes }) => ({
      id_course,
      courseNumHoles: holes.length,
      teesList: tees.map(({ share: _, ...tee }, displayOrder) => ({
        ...tee,
        displayOrder,
        ydsHole: holes.map((hole) => hole.tees[displayOrder]?.yards),
      })),
    })),
  }),
  CourseGPSDetails: operation({
    body: course,
    answer: ofCourse(({ id_course, holes }) => ({
      id_course,
      GPSList: holes.map(({ green, tees }, index) => ({
        holeNumber: index + 1,
        centerLat: green.latitude,
        centerLon: green.longitude,
        ...Object.fromEntries(
          tees.flatMap(({ latitude, longitude }, tee) => [
            [`teeLat${tee + 1}`, latitude],
            [`teeLon${tee + 1}`, longitude],
          ]),
        ),
      })),
    })),
  }),
  CourseScorecardDetails: operation({
    body: course,
    answer: ofCourse(({ id_course, holes }) => {
      const scorecard = { parHole: holes.map(({ par }) => par), hcpHole: holes.map(({ strokeIndex }) => strokeIndex) };
      // Men and women get the same scorecard, since a hole of the world has one par and one stroke
      // index.
      return { id_course, menScorecardList: [scorecard], wmnScorecardList: [scorecard] };
    }),
  }),
  DeviceCourseDataDetailsPublic: operation({
    body: record({ id_course: filled, serialNumber: filled }),
    // `ofCourse` is called inside the answer because the callback needs the serial number. The
    // total is what this device last reported through `CourseSyncIndexRestorePublic`, or the size
    // of the world's list before that.
    answer: ({ id_course, serialNumber }, world) =>
      ofCourse((found) => ({
        // Devices know courses by number.
        id_course: found.id_courseInt,
        totalCourses: world.deviceCourseCounts.get(serialNumber) ?? world.courses.length,
        glfCourse: { glf: courseFile(found), index: found.id_courseInt },
        bCustom: 0,
      }))({ id_course }, world),
  }),
  CourseSyncIndexRestorePublic: operation({
    body: record({ courseCount: number, serialNumber: filled }),
    answer({ courseCount, serialNumber }, { courses, deviceCourseCounts }) {
      deviceCourseCounts.set(serialNumber, courseCount);
      return { id_course: courses[0]?.id_course };
    },
  }),
};

/**
 * Declared below the table that uses it, which works because it is read only while a request is
 * answered, when the module has long been loaded.
 */
const unknownCourse = { message: 'There is no such course.' };

function ofCourse(answer: (course: WorldCourse) => object) {
  return ({ id_course }: { id_course: string }, { courses }: World) => {
    const found = courses.find((each) => each.id_course === id_course);
    return found ? answer(found) : unknownCourse;
  };
}

/** Stands for the map that a device shows; devices of the sandbox only count its bytes. */
function courseFile({ holes }: WorldCourse): string {
  const positions = holes.flatMap(({ green, tees }) => [green, ...tees]);
  // Degrees become whole numbers with seven decimals kept: 52.1234567 gives 521234567. The largest
  // longitude, 180, gives 1.8 billion, which still fits 32 signed bits. A position takes 8 bytes,
  // so a hole with a green and three tees takes 32.
  const numbers = positions.flatMap(({ latitude, longitude }) => [latitude * 1e7, longitude * 1e7]);
  return Buffer.from(Int32Array.from(numbers, Math.round).buffer).toString('base64');
}

/** The course data service: a POST for each operation, signed in its path. */
export function courseDataService(world: World): Router {
  const router = Router();
  router.use((request, response) => {
    // Comes before the lookup, so an unknown operation with a wrong signature is answered with 403
    // and not 404.
    const name = checkSignature(request);
    // A plain lookup would also find inherited names such as "constructor"; `hasOwn` limits it to
    // the table's own entries.
    const asked = Object.hasOwn(operations, name) ? operations[name] : undefined;
    if (!asked) throw new Refusal(`The course data service has no operation "${name}".`, 404);
    let body: unknown;
    try {
      // `take` wants a platform, but requests to this service don't name one, so a fixed one is
      // given.
      body = asked.body.take(request.body, 'android');
    } catch (error) {
      throw new Refusal(`${name}: ${(error as Error).message}.`, 400);
    }
    response.json(asked.answer(body, world));
  });
  return router;
}

/** Gives the operation of a request whose path is signed as agreed. */
function checkSignature({ method, url }: Request): string {
  const wrong = (problem: string) => new Refusal(`Course data service: ${problem}.`, 403);
  // `url` starts after the place where the router is mounted and includes a query, which would end
  // up in `format` and be refused below.
  const [name = '', key, version, signatureVersion, signatureMethod, signature, time = '', format, ...rest] = url
    .slice(1)
    .split('/');
  if (method !== 'POST') throw wrong('requests are sent with POST');
  if (key !== sandbox.courseDataKey) throw wrong('the application key is unknown');
  const agreed = ['1.1', '2.0', 'HmacSHA256', 'JSON'].join('/');
  // Joining `rest` as well makes additional path segments spoil the comparison.
  if ([version, signatureVersion, signatureMethod, format, ...rest].join('/') !== agreed) {
    throw wrong('versions, signature method and format must be 1.1, 2.0, HmacSHA256 and JSON');
  }
  const sent = timeOf(time);
  if (sent === null) throw wrong(`"${time}" is no time of the pattern YYMMDDHHmmssZZZZZ`);
  // The tolerance holds both ways: a time 16 minutes ahead is refused like one 16 minutes ago.
  if (Math.abs(sent - Date.now()) > TOLERANCE) throw wrong('the time lies too far from now');
  // The signed text has the time behind the signature method and leaves out the signature itself,
  // so it is put together anew and not cut from the path. The base64url digest contains no slash,
  // so it survives the splitting.
  const signed = `${name}/${key}/1.1/2.0/HmacSHA256/${time}/JSON`;
  if (signature !== createHmac('sha256', sandbox.courseDataSecret).update(signed).digest('base64url')) {
    throw wrong('the signature is wrong');
  }
  return name;
}

/** The moment that "240315134501+0100+0100+01:00" names, or null when the text is of another pattern. */
function timeOf(text: string): number | null {
  // `\7` and `\8` demand that the offset is repeated alike in all three places. The example reads
  // as 2024-03-15T13:45:01+01:00, which is 12:45:01 UTC.
  const [, year, month, day, hour, minute, second, hours, minutes] =
    /^(\d\d)(\d\d)(\d\d)(\d\d)(\d\d)(\d\d)([+-]\d\d)(\d\d)\7\8\7:\8$/.exec(text) ?? [];
  if (!year) return null;
  const moment = Date.parse(`20${year}-${month}-${day}T${hour}:${minute}:${second}${hours}:${minutes}`);
  // The pattern checks digits, not ranges: month 13 gets this far, fails to parse and gives null
  // too.
  return Number.isNaN(moment) ? null : moment;
}
