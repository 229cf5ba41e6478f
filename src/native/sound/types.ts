/** The app's one sound player. */
export type Sound = {
  /** Plays a sound file from its start. Resolves at its end, with false when it can't be played. */
  play(address: string): Promise<boolean>;
  /** Falls silent; what was playing never ends then. */
  stop(): void;
};
