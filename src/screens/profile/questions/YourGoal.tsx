type YourGoalProps = {
  /** A step of the questionnaire: each answer is saved at once. */
  isProfile?: boolean;
  /** An item of the profile's page, with the same manner. */
  editProfile?: boolean;
  /** Without either, the home asks: the answers are saved together, and then this is called. */
  closeButton?: () => void;
};

/** Asks for the golfer's goals, in two questions. */
export function YourGoal(_: YourGoalProps) {
  return null;
}
