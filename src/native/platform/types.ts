/** Which phone the app runs on. The one place that answers "android or ios?". */
export type PlatformValue = {
  readonly os: 'android' | 'ios';
  /** The operating system's version; on Android the API level. */
  readonly version: string;
};
