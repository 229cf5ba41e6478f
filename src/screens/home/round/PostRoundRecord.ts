/** The paused round that was just ended from a home page, for what is asked after it and its statistics. */
export type PostRoundRecord = {
  total_score: number;
  course_id: string;
  course_name: string;
  /** As the round store gives it. */
  round_time: number;
  /** What the statistics open by: the round on the server, or the group. */
  stat_id: string;
  /** The golfer's own round. */
  round_id: string;
  /** A group played it. */
  isGame: boolean;
};
