type CheckTournamentProps = {
  visible?: boolean;
  tournamentCode?: string;
  /** Everybody plays alone, and the code is good. */
  onSuccess: () => void;
  /** Teams play, and the golfer's has a name. */
  onScramble: (code: string) => void;
  onBackdropPress: () => void;
};

/** Checks the code of a tournament, and asks for the name of the golfer's team where there is none yet. */
export function CheckTournament(_: CheckTournamentProps) {
  return null;
}
