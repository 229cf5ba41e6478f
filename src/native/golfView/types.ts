/** The in-round golf view and its course list, on the platform's side. */
export type GolfView = {
  /** Hands over the address of the course data service, "" for the built-in one. */
  setIGolfBaseURL(url: string): void;
};
