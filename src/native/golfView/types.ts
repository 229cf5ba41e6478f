import type { GolfViewAction } from './reports';

/** What holds however the golf view is opened. */
export type Opening = {
  /** The golfer's devices as the golf view knows them. */
  devices: readonly object[];
  token: string;
  golfMode: number;
  /** As "en_us". */
  language: string;
  userId: string;
  /** Android only: the theme's number. */
  theme: number;
};

/** The two lines in which the golf view shows a course's name; the second can be missing. */
type Titled = { title: string; subtitle: string | null };

type ViewedCourse = Titled & {
  id: string | number;
  name: string;
  latitude: number;
  longitude: number;
  city: string;
  state: string;
};

/** Nine holes of an eighteen-hole course, or "" for the whole course. */
export type RoundPart = '' | 'FRONT 9' | 'BACK 9';

/** A round that begins. */
export type NewRound = Opening & {
  course: ViewedCourse;
  /** A nine-hole course whose holes follow those of the first. */
  secondCourse: (Titled & { id: string; name: string }) | null;
  tee: {
    name: string;
    /** Its place among the course's tees. */
    order: number;
    gender: string;
    /** The length of each hole. */
    yards: readonly number[];
    position: 1 | 2 | 3;
  };
  firstHole: number;
  isNineHole: boolean;
  part: RoundPart;
  /** The ids of those who play, the golfer first. */
  players: readonly string[];
  /** Who plays without an account. */
  guests: readonly object[];
  /** By which others join the round; null when it was never shared. */
  invitationCode: string | null;
  /** How the round goes to the handicap service; null when it doesn't. */
  posting: {
    details: { USGA_HOLE_COUNT: number; [field: string]: unknown };
    /** The hole's places by difficulty, where the service knows them. */
    allocations: readonly number[] | null;
  } | null;
  /** The formats that the golfer chose, where there was a choice. */
  scoringOptions?: readonly string[];
  /** Android only: the sound by which a device is found, and the shop's page for a speaker. */
  soundAddress: string;
  shopAddress: string;
};

/** The round of a group. */
export type TeamRound = Opening & {
  teamId: string;
  /** The round was paused. */
  isTeamResume: boolean;
};

/** A golfer's round in a leaderboard. */
export type TournamentRound = Opening & {
  code: string;
  /** 1 for the leaderboard's first round. */
  roundSequence: number;
  passcode: string;
  courseLatitude: number;
  courseLongitude: number;
};

/** A hole of a round that is over, to be corrected. */
export type SavedHole = Pick<Opening, 'token' | 'language' | 'theme'> & {
  roundId: string;
  hole: number;
  course: ViewedCourse;
  /** `yards` holds the lengths of the holes that were played. */
  tee: { name: string; order: number; yards: readonly number[] };
  part: RoundPart;
};

/** Which courses the golf view's list is asked for: those near a position, or those with a name. */
export type CourseQuery = {
  /** Of the phone's first preferred locale, as "en". */
  languageCode: string;
  resultsPerPage: number;
} & ({ referenceLatitude: number; referenceLongitude: number; radius: number } | { courseName: string });

/** The in-round golf view and its course list, on the platform's side. */
export type GolfView = {
  /** Hands over the address of the course data service, "" for the built-in one. */
  setIGolfBaseURL(url: string): void;
  /** iPhone only: the theme's name. */
  setTheme(appTheme: string): void;
  /** Android only: says that the home page shows. */
  homeShows(): void;

  openNew(round: NewRound): void;
  /** Goes on with the round that lies paused in the round store. */
  resume(opening: Opening): void;
  openTeam(round: TeamRound): void;
  openTournament(round: TournamentRound): void;
  openHistory(hole: SavedHole): void;

  /** Course records as the provider lists them. Rejects when the platform reports an error or has no list. */
  findCourses(query: CourseQuery): Promise<readonly unknown[]>;
  /** Whether a round is open in it; undefined when it can't be asked. */
  isInRound(): Promise<boolean | undefined>;
  onAction(handler: (action: GolfViewAction) => void): () => void;
};
