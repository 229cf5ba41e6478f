/** The leaderboards, with the ways to join and to create one. */
export function LeaderboardCard() {
  return null;
}
