/*
 * Opens the in-round golf view, asks for courses and passes its reports to the app, with one
 * implementation per platform behind the same type. The platform is picked once at load. Android's
 * methods take positional values with records as JSON text, the iPhone's take a record; the longer
 * records come from the launch record functions. Reports arrive as numbers and are turned back
 * into names before a handler sees them. Most calls do nothing where the native module is missing.
 */
import { NativeModules } from 'react-native';
import { platform } from '@/native/platform';
import { ask } from '../ask';
import { listen } from '../events';
import { androidHole, androidRound, iphoneHole, iphoneRound } from './launchRecords';
import { type GolfViewAction, golfViewReports } from './reports';
import type { GolfView } from './types';

const { TestReactModule, BleReactModule, ChangeViewBridge, Counter } = NativeModules;

const android: GolfView = {
  setIGolfBaseURL: (url) => TestReactModule?.setIGolfBaseURL(url),
  // Nothing to send: each opening call on Android carries the theme's number.
  setTheme: () => undefined,
  homeShows: () => TestReactModule?.isItHomeScreen(true),
  openNew: (round) =>
    TestReactModule?.reqOpenNew(
      JSON.stringify(androidRound(round)),
      JSON.stringify({ devices: round.devices }),
      round.token,
      round.golfMode,
      round.theme,
    ),
  resume: ({ devices, token, golfMode, language, theme }) =>
    TestReactModule?.reqResume(JSON.stringify({ devices }), token, golfMode, language, theme),
  openTeam: ({ teamId, devices, token, golfMode, language, userId, isTeamResume, theme }) =>
    TestReactModule?.reqOpenTeam(
      teamId,
      JSON.stringify({ devices }),
      token,
      golfMode,
      language,
      userId,
      isTeamResume,
      theme,
    ),
  openTournament: (round) =>
    TestReactModule?.reqOpenTournament(
      round.code,
      JSON.stringify({ devices: round.devices }),
      round.token,
      round.golfMode,
      round.language,
      round.userId,
      round.theme,
      round.roundSequence,
      round.passcode,
      round.courseLatitude,
      round.courseLongitude,
    ),
  openHistory: (hole) => TestReactModule?.reqOpenHistory(JSON.stringify(androidHole(hole)), hole.token, hole.theme),
  findCourses: (query) =>
    new Promise((resolve, reject) => {
      // Thrown inside the promise's executor, so the caller gets a rejection, not an exception.
      if (!TestReactModule) throw new Error('This phone has no list of courses');
      // The platform's message can be of any type, so it is made text first.
      const fail = (message: unknown) => reject(new Error(String(message)));
      TestReactModule.reqCourseList(JSON.stringify(query), fail, (answer: unknown) => resolve(coursesIn(answer)));
    }),
  // A failed question gives undefined, so callers can tell "unknown" from "no round".
  isInRound: () => ask<boolean>(BleReactModule, 'isInTheRound').catch(() => undefined),
  onAction: (handler) =>
    listen<{ event: number }>(TestReactModule, 'onNativeAction', ({ event, ...fields }) =>
      handOn(handler, event, fields),
    ),
};

const iphone: GolfView = {
  setIGolfBaseURL: (url) => Counter?.setIGolfBaseURL({ url }),
  setTheme: (appTheme) => Counter?.setTheme({ appTheme }),
  homeShows: () => undefined,
  openNew: (round) => ChangeViewBridge?.changeToNativeView(iphoneRound(round)),
  // The theme is taken out because the rest goes to the iPhone as it is. New, paused and group
  // rounds share one native method; "resume" marks the paused one.
  resume: ({ userId, theme: _, ...opening }) =>
    ChangeViewBridge?.changeToNativeView({ ...opening, isRoundFirstTime: 'resume', user_id: userId }),
  openTeam: ({ teamId, userId, theme: _, ...round }) =>
    ChangeViewBridge?.changeToNativeView({ ...round, team_id: teamId, user_id: userId, isRoundFirstTime: 'first' }),
  openTournament: ({ code, userId, courseLongitude, theme: _, ...round }) =>
    ChangeViewBridge?.goToTournamentView({
      ...round,
      isRoundFirstTime: 'first',
      tournament_id: code,
      user_id: userId,
      // The platform's spelling.
      courseLogitude: courseLongitude,
    }),
  openHistory: (hole) => ChangeViewBridge?.changeToRoundHistoryView(iphoneHole(hole)),
  // Has no failure callback, so a missing module is the one rejection here.
  findCourses: (query) =>
    new Promise((resolve) => {
      if (!Counter) throw new Error('This phone has no list of courses');
      Counter.loadCourseListData(query, (answer: unknown) => resolve(coursesIn(answer)));
    }),
  async isInRound() {
    const answer = await ask<{ status?: boolean }>(Counter, 'isInRound', {}).catch(() => undefined);
    // A failed question stays undefined; an answer without status true counts as false.
    return answer && answer.status === true;
  },
  onAction: (handler) =>
    listen<{ value: number }>(Counter, 'bottomBarSelected', ({ value, ...fields }) => handOn(handler, value, fields)),
};

/**
 * Turns the report table round, as 301 to "deviceRequest". Codes must stay unique: of two equal
 * ones the later name would win.
 */
const names = new Map(Object.entries(golfViewReports).map(([name, { code }]) => [code, name]));

/** A number that no report has is none of the app's business. */
function handOn(handler: (action: GolfViewAction) => void, code: number, fields: object): void {
  const name = names.get(code);
  // The name comes last so that a field of that name from the platform can't replace it.
  if (name) handler({ ...fields, name } as GolfViewAction);
}

/**
 * Takes any answer, null included, and gives [] unless courseList is an array.
 */
function coursesIn(answer: unknown): readonly unknown[] {
  const { courseList } = (answer ?? {}) as { courseList?: unknown };
  return Array.isArray(courseList) ? courseList : [];
}

export const golfView: GolfView = platform.os === 'ios' ? iphone : android;
