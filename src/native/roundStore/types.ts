/** What the store tells of a round that the golfer left unfinished. */
export type PausedRound = {
  /** "" or missing for a round alone. */
  team_id?: string;
  /** Whether the golfer started the group's round. */
  is_creator?: boolean;
  /** False while holes lack scores. */
  is_complete?: boolean;
  total_score?: number;
  /** The golfer's round in the store, for a group's round also on the server. */
  round_id?: string;
  course_id?: string;
  course_name?: string;
  round_time?: number;
};

/** The store on the phone where the golf view keeps its rounds. */
export type RoundStore = {
  /** Android only: must come before the golf view or the store is used. */
  open(): void;
  /** Hands over a round that runs on a watch; without one, that there is none. */
  insert(round?: object): void;
  /** Null also when the store's answer can't be read. */
  pausedRound(golfer: { token: string; userId: string }): Promise<PausedRound | null>;
  /** Ends the paused round and brings it to the server. Gives its id there, "" when nothing was uploaded. */
  endRound(token: string): Promise<string>;
  /**
   * The same for the round of a group; gives the group's id. `roundId` is the golfer's own round, null for whoever
   * started the group's.
   */
  endTeamRound(round: { token: string; teamId: string; roundId: string | null }): Promise<string>;
};
