/** The app on the smart watch that goes with an iPhone. What it tells arrives through the golf view's events. */
export type WatchApp = {
  askForState(): void;
  /** Hands over the watch's entry of the device list. */
  update(entry: object): void;
};
