/** Leads the golfer into a tournament over any page: from the first sheet of `entry` to the golf view. */
export function TournamentEntry() {
  return null;
}
