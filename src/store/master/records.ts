import type { ApiResponse } from '@/api/ApiService';

/** A flag that arrives as true or false, or as 1 or 0 where a device or the golf view wrote it. */
export type Flag = boolean | 0 | 1;

export type RoundShot = {
  clubId?: string | null;
  club_name?: string;
  /** A picture path. */
  light_image?: string;
  /** In metres. */
  distance: number;
  /** Where it ended, in degrees. */
  lat?: string;
  long?: string;
};

export type HoleResult =
  'ace' | 'albatross' | 'eagle' | 'birdie' | 'par' | 'bogey' | 'double_bogey' | 'triple_bogey' | 'over';

export type RoundHole = {
  _id: string;
  hole: number;
  par: number;
  hcp?: number;
  strokes: number;
  putts: number;
  /** Only holes that were scored count in totals. */
  isCompleted: boolean;
  /** False where strokes came without putts; some records lack it. */
  isPuttsGiven?: boolean;
  isFairwaysGiven: boolean;
  fairwayLeft: number;
  fairwayCenter: number;
  fairwayRight: number;
  isGirGiven: boolean;
  approach_position_left: number;
  approach_position_right: number;
  approach_position_short: number;
  approach_position_long: number;
  /** 1 for a green in regulation. */
  approach_position_green: number;
  /** The hole's length from the tee played. */
  tBoxDistance: number;
  allShots: RoundShot[];
} & { [Result in HoleResult as `user_${Result}`]: number };

/** Where tee shots and approaches ended, in percent of the holes that say so. */
export type Directions = {
  total_fairwayLeft: number;
  total_fairwayCenter: number;
  total_fairwayRight: number;
  approach_position_left_percentage: number | string;
  approach_position_right_percentage: number | string;
  approach_position_short_percentage: number | string;
  approach_position_long_percentage: number | string;
  approach_position_green_percentage: number | string;
};

export type ResultCounts = { [Result in HoleResult as `total_${Result}`]: number };

/** A played round. */
export type GolfRound = Directions &
  ResultCounts & {
    _id: string;
    userId: string;
    /** "", "FRONT 9" or "BACK 9". */
    roundType: string;
    roundData: RoundHole[];
    courseId: string | number;
    courseName: string;
    courseCity: string;
    courseState: string;
    courseLatitude?: number | string;
    courseLongitude?: number | string;
    isCombine: boolean;
    combined_round?: { courseName: string };
    teeBox: string;
    teeBoxOrder?: number;
    createdAt: string;
    /** In minutes. */
    totalTime: number;
    totalScore: number;
    TotalScore: number;
    totalStrokes: number;
    totalPutts: number;
    totalPar: number;
    totalHoles: number;
    /** The strokes over or under par. */
    AverageScore: number;
    /** In metres. */
    longest_drive: number;
    avg_drive: number;
    /** What scored the round, such as "dravik". */
    round_category: string;
    isRoundComplete: Flag;
    /** The group that played it; "" for a round alone. */
    team_id: string;
    is_group: boolean;
    /** Who started the group's round. */
    created_by?: string;
    game_over?: boolean;
    is_tournament: boolean;
    tournament?: { tournament_name?: string };
    /** The round is to be posted to the handicap service … */
    hdcp_required: boolean;
    /** … and has been handed over. */
    hdcp_sync: boolean;
    hdcp_error?: string;
    /** The service's verdict: "Validated", "UnderReview", "Deleted" or "Posting". */
    usga_sync?: { status?: string };
    usga_details?: { course_name?: string };
  };

/** Figures over all of a golfer's rounds; scores to par beside the scores. */
export type RoundStatistics = Directions &
  ResultCounts & {
    bestRound: number;
    bestRoundHole: number;
    avgBestPar: number;
    lastRound: number;
    lastRoundHole: number;
    LastPar: number;
    avgScore: number;
    /** The average score to par. */
    avgbestPar: number;
    /** In metres. */
    longest_drive: number;
    longest_drive_course: string;
  };

export type RoundList = ApiResponse<GolfRound[]> & { stats?: Partial<RoundStatistics>; numOfPages?: number };

export type Club = {
  _id: string;
  title: string;
  short_title: string;
  /** The order in which clubs are listed. */
  short_number: number;
  /** Picture paths. */
  light_image: string;
  dark_image: string;
};

/** A club with what the golfer has done with it; distances in metres. */
export type GolferClub = Omit<Club, '_id'> & { clubId: string; isSelected: boolean; user_max_distance: number };

export type RoundSummary = ApiResponse & {
  stats?: Partial<RoundStatistics>;
  latest_four?: GolfRound[];
  allClub?: GolferClub[];
  /** The average distance with each club, in metres, by the club's id. */
  myClubDistance?: { _id: string; distance: number }[];
};

export type RoundAnalytics = {
  /** In metres. */
  driving_distance: number;
  /** In percent. */
  fairway_hit: number;
  greens_in_regulation: number;
  putts_per_round: number;
  avg_score: number;
};

/** What an invitation code opens. */
export type TournamentStatus = {
  /** Whether the golfer may enter now. */
  tournament_status: boolean;
  tournament_id: string;
  /** "scramble" for an event of teams. */
  tournament_type: string;
  team_name?: string;
  join_status: boolean;
  is_tournament_HDCP: boolean;
  HDCP: number;
  tournament_HDCP: number;
  passkey_required: boolean;
  /** "app" for an event created in the app. */
  createdFrom: string;
  course_info: { _id?: string; courseName?: string; [field: string]: unknown }[];
  admin_name: string;
  admin_email: string;
  admin_country_code: string;
  admin_phone: string;
};

export type FaqEntry = {
  _id: string;
  question: string;
  /** HTML. */
  answer: string;
  /** A picture path, or "". */
  image?: string;
  /** The address of a hosted video, or "". */
  videoLink?: string;
};

export type ProblemEntry = {
  _id: string;
  problem_name: string;
  slug: string;
  /** Null for a category. */
  parent_problemId: string | null;
};

export type ProblemReport = {
  problemId: string;
  problem: string;
  courseName?: string;
  /** Who writes, where nobody is signed in. */
  first_name?: string;
  last_name?: string;
  email?: string;
};

export type SurveyQuestion = {
  _id: string;
  question: string;
  /** "multi" takes several choices, "textbox" free text, anything else one choice. */
  answer_type: string;
  answer: { option: string; value?: unknown }[];
};

export type SurveyAnswers = {
  golfCourseId: string | number;
  course_name: string;
  roundTime: string | number;
  totalScore: string | number;
  surveyFeedback: {
    _id: string;
    question: string;
    text_answer: string;
    value: unknown;
    answer: Record<string, boolean>;
    questionType: string;
  }[];
};

export type GameType = { _id: string; name: string; short_title: string };
