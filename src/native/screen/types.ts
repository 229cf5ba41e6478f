export type Screen = {
  /** Keeps the phone's screen on, or lets it sleep again. */
  stayOn(stays: boolean): void;
};
