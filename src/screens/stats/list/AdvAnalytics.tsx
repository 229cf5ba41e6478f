type AdvAnalyticsProps = {
  /** The card stands among others, in a box of its own. */
  free?: boolean;
};

/** How the golfer plays in five figures, with the way to all the others. */
export function AdvAnalytics(_: AdvAnalyticsProps) {
  return null;
}
