/*
 * Plays the golf view on the sandbox phone: openings are tagged with their kind and handed over
 * whole, and actions come from the phone's own event.
 */
import { phone } from '@sandbox/phone';
import type { GolfView } from './types';

export const golfView: GolfView = {
  setIGolfBaseURL: (url) => phone.set({ golfViewAddress: url }),
  setTheme(golfViewTheme) {
    // Android's golf view ignores this call, so the sandbox does too.
    if (phone.os === 'ios') phone.set({ golfViewTheme });
  },
  homeShows: () => undefined,
  openNew: (round) => phone.golfView.open({ kind: 'new', round }),
  resume: (round) => phone.golfView.open({ kind: 'resumed', round }),
  openTeam(round) {
    phone.set({ golfViewRound: round });
    phone.golfView.open({ kind: 'team', round });
  },
  openTournament: (round) => phone.golfView.open({ kind: 'tournament', round }),
  openHistory: (round) => phone.golfView.open({ kind: 'history', round }),
  async findCourses(query) {
    // Never settles, as when a platform doesn't call back.
    if (phone.courseList === 'silent') return new Promise(() => undefined);
    const courses = phone.courseList === 'fails' ? failure() : phone.golfView.findCourses(query);
    // An iPhone reports no error, so a failure there looks like an empty list.
    return phone.os === 'ios' ? courses.catch(() => []) : courses;
  },
  isInRound: async () => phone.roundOpen,
  onAction: (handler) => phone.on('golfViewAction', handler),
};

/**
 * A function, so that no rejected promise exists until one is asked for.
 */
const failure = () => Promise.reject<readonly unknown[]>(new Error('The list of courses fails'));
