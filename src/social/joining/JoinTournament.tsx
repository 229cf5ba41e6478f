/** What a tournament asks of the golfer who joins it. */
export type JoinDetails = {
  /** The event gives the golfer the handicap in `tournament_HDCP`; else `HDCP` is a proposal. */
  is_tournament_HDCP: boolean;
  HDCP: number | null;
  tournament_HDCP: number | null;
  passwordRequired: boolean;
  /** "app" for a tournament that was made in the app. */
  createdFrom: string | null;
  /** The round that the golfer chose, 1 for the first; absent where there was no choice. */
  roundSequence?: number;
};

type JoinTournamentProps = {
  visible?: boolean;
  /** The code is known already: it is checked at once. */
  skipCode?: boolean;
  onSuccess: (code: string, hasJoined: boolean, details: JoinDetails) => void;
  /** Teams play. */
  onScramble: (code: string, hasJoined: boolean) => void;
  onBackdropPress: () => void;
};

/** Asks for the code of a tournament, and which of its rounds the golfer wants to play. */
export function JoinTournament(_: JoinTournamentProps) {
  return null;
}
