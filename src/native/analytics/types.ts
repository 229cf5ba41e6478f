/**
 * The analytics calls that the native and the web side both offer; each returns a promise, so a
 * failure arrives as a rejection.
 */
export type Analytics = {
  logScreenView(view: { screen_class: string; screen_name: string }): Promise<void>;
  /** Null for nobody. */
  setUserId(id: string | null): Promise<void>;
  setUserProperties(properties: Record<string, string | null>): Promise<void>;
  logEvent(name: string, parameters: object): Promise<void>;
};
