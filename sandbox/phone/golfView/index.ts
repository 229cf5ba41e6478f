import type { GolfViewAction } from '@/native/golfView/reports';
import type { CourseQuery, NewRound, Opening, SavedHole, TeamRound, TournamentRound } from '@/native/golfView/types';
import type { PausedRound, RoundStore } from '@/native/roundStore/types';
import { sandboxAddress } from '../../address';
import sandbox from '../../deployment';
import type { HoleScore, RoundStart, Scorecard } from '../../server/golfView';

/** With what the app opened the golf view. */
export type Launch =
  | { kind: 'new'; round: NewRound }
  | { kind: 'resumed'; round: Opening }
  | { kind: 'team'; round: TeamRound }
  | { kind: 'tournament'; round: TournamentRound }
  | { kind: 'history'; round: SavedHole };

/** A round that lies paused when the phone starts, of whoever signs in first. */
export type PausedPlay = { holes: number; inGroup?: boolean };

/** A round on the phone. */
type PhoneRound = {
  card: Scorecard;
  /** How it began; the server learns of a round alone only at its end. */
  start?: RoundStart;
  /** The holes whose scores the server doesn't have yet. */
  unsent: number[];
  /** Whether it lies in the round store; leaderboards keep their rounds themselves. */
  isStored: boolean;
};

export type PhoneOfGolfView = {
  readonly os: 'android' | 'ios';
  readonly connected: boolean | null | 'unreadable';
  readonly disk: Record<string, string>;
  readonly pausedRound: PausedPlay | null;
  set(changes: { pausedRound?: null; roundOpen?: boolean }): void;
  actInGolfView(action: GolfViewAction): void;
};

const MINUTES_PER_HOLE = 13;

/** The server has no such round, as after a new start. */
class Gone extends Error {}

/**
 * The golf view of the simulated phone, and the store of its rounds. In a browser it shows above the app; tests and the
 * console play in the golfer's place:
 *
 *     phone.golfView.launch;                 // with what the app last opened it
 *     await phone.golfView.score(10, 5, 2);  // hole, strokes, putts
 *     await phone.golfView.playOn();         // the holes that are left, at par
 *     await phone.golfView.end();            // brings the round to the server and reports its end
 *     await phone.golfView.pause();          // or `discard()`
 *
 * Where a saved hole is corrected, `end()` saves it. Without a connection a round stays on the phone, paused.
 */
export class SimulatedGolfView {
  launch: Launch | null = null;
  isOpen = false;

  private round: Promise<PhoneRound> | null = null;
  /** Whose rounds the app last asked for: it names only the session when it ends one. */
  private owner = '';
  /** Done once the round with which the phone starts lies in the store. */
  private prepared: Promise<void> = Promise.resolve();

  constructor(private readonly itsPhone: () => PhoneOfGolfView) {}

  private get phone(): PhoneOfGolfView {
    return this.itsPhone();
  }

  reset(): void {
    this.launch = null;
    this.round = null;
    this.isOpen = false;
    this.owner = '';
  }

  open(launch: Launch): void {
    this.launch = launch;
    this.round = null;
    this.isOpen = true;
    this.phone.set({});
  }

  /** The round as it stands; it begins when it is first asked for. */
  async card(): Promise<Scorecard> {
    return (await this.current()).card;
  }

  async score(hole: number, strokes: number, putts = Math.min(2, strokes - 1)): Promise<void> {
    const round = await this.current();
    enter(round, { hole, strokes, putts });
    if (this.launch?.kind !== 'history') await this.send(round, this.token).catch(() => undefined);
    this.keep(round);
    this.phone.set({});
  }

  async playOn(): Promise<void> {
    const { holes } = await this.card();
    for (const { hole, par, strokes } of holes) if (!strokes) await this.score(hole, par);
  }

  async end(): Promise<void> {
    const round = await this.current();
    if (round.isStored) {
      const ended = await this.upload(round, this.token).catch(() => null);
      const onIphone = this.phone.os === 'ios';
      if (!ended) await this.pause();
      else if (ended.teamId) this.close({ name: 'groupRoundEnded', team_id: ended.teamId, roundId: ended.roundId });
      else this.close({ name: onIphone ? 'roundEndedWithStatistics' : 'roundEnded', roundId: ended.roundId });
    } else {
      await this.send(round, this.token);
      this.close({ name: this.launch?.kind === 'history' ? 'roundCorrected' : 'roundEnded' });
    }
  }

  /** Back to the app, where the round can be resumed. */
  async pause(): Promise<void> {
    this.keep(await this.current());
    this.close({ name: 'roundLeft' });
  }

  /** Leaves without keeping anything. */
  discard(): void {
    const kind = this.launch?.kind;
    if (kind === 'new' || kind === 'resumed' || kind === 'team') delete this.phone.disk[this.place];
    this.close(kind === 'history' ? null : { name: 'roundEnded' });
  }

  readonly store: Pick<RoundStore, 'pausedRound' | 'endRound' | 'endTeamRound'> = {
    pausedRound: async ({ token, userId }) => {
      this.owner = userId;
      const { pausedRound } = this.phone;
      if (pausedRound && !this.kept()) {
        this.phone.set({ pausedRound: null });
        this.prepared = this.playBefore(pausedRound, token).catch(() => undefined);
      }
      await this.prepared;
      const round = this.kept();
      return round && pausedRecord(round.card);
    },
    endRound: async (token) => (await this.endKept(token))?.roundId ?? '',
    endTeamRound: async ({ token }) => (await this.endKept(token))?.teamId ?? '',
  };

  async findCourses(query: CourseQuery): Promise<readonly unknown[]> {
    const wanted = new URLSearchParams(Object.entries(query).map(([name, value]) => [name, String(value)]));
    const { courseList } = await this.ask<{ courseList: unknown[] }>('GET', `courses?${wanted}`, '');
    return courseList;
  }

  private close(action: GolfViewAction | null): void {
    this.isOpen = false;
    this.round = null;
    this.phone.set({ roundOpen: false });
    if (action) this.phone.actInGolfView(action);
  }

  private current(): Promise<PhoneRound> {
    const { launch } = this;
    if (!launch || !this.isOpen) return Promise.reject(new Error('The golf view is closed.'));
    this.round ??= this.load(launch).then(
      (round) => {
        if (launch.kind !== 'history') this.phone.set({ roundOpen: true });
        return round;
      },
      (error) => {
        this.round = null;
        throw error;
      },
    );
    return this.round;
  }

  private async load({ kind, round }: Launch): Promise<PhoneRound> {
    if (kind !== 'history') this.owner = round.userId;
    switch (kind) {
      case 'new':
        return this.begin(startOf(round), round.token);
      case 'resumed': {
        const kept = this.kept();
        if (!kept) throw new Error('No round is paused.');
        return kept;
      }
      case 'team': {
        const kept = this.kept();
        return kept?.card.teamId === round.teamId ? kept : this.fetch(`teams/${round.teamId}`, true);
      }
      case 'tournament':
        return this.fetch(`tournaments/${encodeURIComponent(round.code)}/${round.roundSequence}`, false);
      case 'history':
        return this.fetch(`rounds/${round.roundId}`, false);
    }
  }

  private async begin(start: RoundStart, token: string): Promise<PhoneRound> {
    const card = await this.ask<Scorecard>('POST', 'rounds', token, start);
    const round = { card, start, unsent: [], isStored: true };
    this.keep(round);
    return round;
  }

  private async fetch(path: string, isStored: boolean): Promise<PhoneRound> {
    return { card: await this.ask('GET', path, this.token), unsent: [], isStored };
  }

  private async playBefore({ holes, inGroup = false }: PausedPlay, token: string): Promise<void> {
    const start: RoundStart = {
      courseId: sandbox.defaultCourse.id_course,
      teeBoxOrder: 2,
      roundType: '',
      players: [this.owner],
      guests: [],
      invitationCode: inGroup ? `CV_${Date.now()}` : null,
      isPosted: false,
    };
    const round = await this.begin(start, token);
    for (const { hole, par } of round.card.holes.slice(0, holes)) {
      enter(round, { hole, strokes: par + (hole % 3 ? 1 : 0), putts: 2 });
    }
    this.keep(round);
  }

  private async endKept(token: string) {
    const round = this.kept();
    return round && this.upload(round, token).catch(() => null);
  }

  /** The round leaves the store at once, so that it can't be brought twice, and comes back if it may work later. */
  private async upload(round: PhoneRound, token: string): Promise<{ roundId: string; teamId: string }> {
    // Another golfer may use the phone by the time that it fails.
    const { place } = this;
    delete this.phone.disk[place];
    try {
      const { card, start } = round;
      if (!card.teamId) {
        const holes = card.holes.filter(({ strokes }) => strokes > 0);
        const { roundId } = await this.ask<{ roundId: string }>('POST', 'rounds/played', token, { start, holes });
        return { roundId, teamId: '' };
      }
      await this.send(round, token);
      await this.ask('POST', `rounds/${card.roundId}/end`, token, {});
      return card;
    } catch (error) {
      if (!(error instanceof Gone)) this.keep(round, place);
      throw error;
    }
  }

  /** Brings scores to a round that the server has. */
  private async send(round: PhoneRound, token: string): Promise<void> {
    const { roundId, holes } = round.card;
    if (!roundId) return;
    for (const hole of [...round.unsent]) {
      await this.ask(
        'PUT',
        `rounds/${roundId}`,
        token,
        holes.find((each) => each.hole === hole),
      );
      round.unsent = round.unsent.filter((each) => each !== hole);
    }
  }

  private async ask<Answer>(method: string, path: string, token: string, body?: object): Promise<Answer> {
    if (this.phone.connected !== true) throw new Error('The phone has no connection.');
    const response = await fetch(`${sandboxAddress()}/golf-view/${path}`, {
      method,
      headers: { 'x-access-token': token, 'content-type': 'application/json' },
      body: body && JSON.stringify(body),
      signal: AbortSignal.timeout(60_000),
    });
    const answer = await response.json();
    if (!response.ok) throw response.status === 404 ? new Gone(answer.message) : new Error(answer.message);
    return answer;
  }

  private get token(): string {
    return this.launch?.round.token ?? '';
  }

  /** Where the golfer's round lies on the phone's disk. */
  private get place(): string {
    return `rounds/${this.owner}`;
  }

  private kept(): PhoneRound | null {
    const stored = this.phone.disk[this.place];
    return stored ? JSON.parse(stored) : null;
  }

  private keep(round: PhoneRound, place = this.place): void {
    if (round.isStored) this.phone.disk[place] = JSON.stringify(round);
  }
}

function enter({ card, unsent }: PhoneRound, score: HoleScore): void {
  const hole = card.holes.find((each) => each.hole === score.hole);
  if (!hole) throw new Error(`The round has no hole ${score.hole}.`);
  Object.assign(hole, score);
  if (!unsent.includes(score.hole)) unsent.push(score.hole);
}

function startOf({ course, secondCourse, tee, part, posting, ...round }: NewRound): RoundStart {
  return {
    courseId: String(course.id),
    ...(secondCourse && { secondCourseId: secondCourse.id }),
    teeBoxOrder: tee.order,
    roundType: part,
    players: round.players,
    guests: round.guests as RoundStart['guests'],
    invitationCode: round.invitationCode,
    isPosted: posting !== null,
  };
}

function pausedRecord({ teamId, isCreator, roundId, courseId, courseName, holes }: Scorecard): PausedRound {
  const played = holes.filter(({ strokes }) => strokes > 0);
  return {
    team_id: teamId,
    is_creator: isCreator,
    is_complete: played.length === holes.length,
    total_score: played.reduce((sum, { strokes }) => sum + strokes, 0),
    round_id: roundId,
    course_id: courseId,
    course_name: courseName,
    round_time: played.length * MINUTES_PER_HOLE,
  };
}
