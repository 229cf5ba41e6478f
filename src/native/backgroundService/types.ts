/** Keeps the app running while another one is in front. */
export type BackgroundService = {
  start(): Promise<void>;
  stop(): Promise<void>;
};
