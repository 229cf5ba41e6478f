/** The crash-reporting service. */
export type CrashReports = {
  /** Adds to every report from now on. */
  setAttributes(attributes: Record<string, string>): Promise<void>;
};
