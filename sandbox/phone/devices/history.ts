import { type StoredRounds, storedRounds } from './storedRounds';

/*
 * What a Dravik or a Kestrin+ says on its history characteristic: frames of ten header bytes, then a type or data.
 */

const HEADER_LENGTH = 10;
/** These begin the commands that answer no frame of the device. */
const APP_HEADERS = ['1,0,0,0,0,0,0,0,8,0', '1,0,0,0,0,0,0,0,17,0'];
const CONTROL_FRAME = 40;
const LIVE_REQUEST = 12;
const COMMAND = 16;
/** Bytes that a data frame carries: one score record, or as much of the shots as the link takes. */
const FRAME_DATA = { scores: 128, shots: 230 };

const SCORES = 1;
const ANNOUNCEMENT = 4;
const SHOTS = 5;
const READ = 1;
const ASK = 2;
const DELETE = 3;

const SCORE_RECORD = 128;
const HOLES = 18;
/** In milliseconds. */
const HOUR = 3_600_000;
const noRounds = (): StoredRounds => ({ scores: new Uint8Array(), shots: new Uint8Array() });

type Frame = number[];
type LiveRound = { roundId: number; scores: Uint8Array; shots: Uint8Array };

const bytesOf = (value: number, length: number) => Array.from({ length }, (_, index) => (value >>> (8 * index)) & 255);
const padded = (bytes: Frame, length: number) => [...bytes, ...Array(length - bytes.length).fill(0)];

/** The rounds that a device keeps, and the frames with which it tells of them. */
export class History {
  /** The records of the stored rounds, the oldest first. */
  stored: StoredRounds;
  live: LiveRound | null = null;
  /** How many bytes of them a frame carries. */
  frameData = { ...FRAME_DATA };
  private announced = 0;
  /** A command must begin like one of these. */
  private readonly headers = new Set(APP_HEADERS);

  constructor(
    private readonly model: 'dravik' | 'kestrin',
    deviceNumber: number,
    rounds: number,
  ) {
    // Nobody plays two rounds at once, whatever devices they use.
    const last = Date.now() - (24 + 5 * deviceNumber) * HOUR;
    this.stored = rounds ? storedRounds(model, { rounds, last }) : noRounds();
  }

  get rounds(): number {
    return this.stored.scores.length / SCORE_RECORD;
  }

  private header(length: number): Frame {
    return [1, 0, 0, 0, ...bytesOf(this.announced, 4), ...bytesOf(length - HEADER_LENGTH, 2)];
  }

  /** A frame that asks for an answer: it has a header of its own, which the answer repeats. */
  private opening(frame: () => Frame): Frame[] {
    this.announced++;
    const opened = frame();
    this.headers.add(String(opened.slice(0, HEADER_LENGTH)));
    return [opened];
  }

  announce(): Frame[] {
    return this.rounds ? this.opening(() => this.control(ANNOUNCEMENT)) : [];
  }

  private control(type: number): Frame {
    return padded([...this.header(CONTROL_FRAME), type, 0, this.rounds], CONTROL_FRAME);
  }

  /** Does what a command says and answers with the frames that it causes. */
  obey(command: readonly number[]): Frame[] {
    if (!this.headers.has(String(command.slice(0, HEADER_LENGTH)))) return [];
    if (command.length === LIVE_REQUEST) return this.tellLiveRound();
    if (command.length !== COMMAND) return [];
    const [type, , operation] = command.slice(HEADER_LENGTH);
    const records = type === SCORES ? 'scores' : type === SHOTS ? 'shots' : null;
    if (!records) return [];
    if (operation === DELETE) this.stored = { ...this.stored, [records]: new Uint8Array() };
    if (operation === ASK && this.rounds) return [this.control(SCORES)];
    if (operation === READ) return [this.control(type as number), ...this.data(records)];
    return [];
  }

  private data(name: keyof StoredRounds): Frame[] {
    const records = this.stored[name];
    const length = this.frameData[name];
    const frames: Frame[] = [];
    for (let at = 0; at < records.length; at += length) {
      const part = records.slice(at, at + length);
      frames.push([...this.header(HEADER_LENGTH + part.length), ...part]);
    }
    return frames;
  }

  /** The golfer starts a round on the device and has played some of its holes when the app looks. */
  start(holesPlayed: number, roundId: number): Frame[] {
    const { scores, shots } = storedRounds(this.model, { rounds: 1, last: Date.now() });
    const blockLength = (shots.length - 3) / HOLES;
    for (let hole = holesPlayed; hole < HOLES; hole++) {
      scores.fill(0, 14 + 6 * hole, 18 + 6 * hole);
      shots.fill(0, 3 + blockLength * hole, 3 + blockLength * (hole + 1));
    }
    this.live = { roundId, scores, shots };
    return this.model === 'kestrin' ? this.opening(() => this.liveFrame(3)) : [];
  }

  /** The round that runs on the device joins the stored ones. */
  finish(): Frame[] {
    if (!this.live) return [];
    const { scores, shots } = this.live;
    this.live = null;
    this.stored = {
      scores: Uint8Array.of(...this.stored.scores, ...scores),
      shots: Uint8Array.of(...this.stored.shots, ...shots),
    };
    return this.announce();
  }

  /** Type 3 tells that a round has begun, type 7 begins the answer to a request for it. */
  private liveFrame(type: number): Frame {
    const { scores, roundId } = this.live as LiveRound;
    const course = [...scores.slice(6, 8)];
    const walking = 2;
    return padded([...this.header(27), type, 0, ...course, ...bytesOf(roundId, 4), HOLES, 1, walking], 27);
  }

  /** The round so far: a frame for each hole, then five for the shots of each. */
  private tellLiveRound(): Frame[] {
    if (!this.live || this.model !== 'kestrin') return [];
    const { scores, shots } = this.live;
    const holes = Array.from({ length: HOLES }, (_, hole) => hole);
    const blockLength = (shots.length - 3) / HOLES;
    const shotRecord = (hole: number, shot: number) => {
      const at = 3 + blockLength * hole + 1 + 15 * shot;
      return [...this.header(30), 6, 0, ...shots.slice(0, 2), hole + 1, ...shots.slice(at, at + 15)];
    };
    return [
      this.liveFrame(7),
      ...holes.map((hole) => [...this.header(19), 2, 0, hole + 1, ...scores.slice(12 + 6 * hole, 18 + 6 * hole)]),
      ...holes.flatMap((hole) => [0, 1, 2, 3, 4].map((shot) => shotRecord(hole, shot))),
    ];
  }
}
