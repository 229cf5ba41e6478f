/** With what the golf view opens the round of a group. */
export type TeamRound = {
  teamId: string;
  /** The golfer's devices as the golf view knows them. */
  devices: readonly object[];
  token: string;
  golfMode: number;
  /** As "en_us". */
  language: string;
  userId: string;
  /** The round was paused. */
  isTeamResume: boolean;
  /** Android only: the theme's number. */
  theme: number;
};

/** What the golf view reports; `code` says what it is about and which other fields there are. */
export type GolfViewAction = { code: number; [field: string]: unknown };

/** The in-round golf view and its course list, on the platform's side. */
export type GolfView = {
  /** Hands over the address of the course data service, "" for the built-in one. */
  setIGolfBaseURL(url: string): void;
  openTeam(round: TeamRound): void;
  onAction(handler: (action: GolfViewAction) => void): () => void;
};
