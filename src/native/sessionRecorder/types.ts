/**
 * Describes the recording service for the phone and the simulated phone alike. `start` takes the
 * settings, and no method returns anything, so callers can't learn whether a recording runs.
 */
export type RecordingSettings = {
  applicationKey: string;
  automaticScreenNames: boolean;
  advancedGestures: boolean;
  improvedScreenCapture: boolean;
  occludedAreas: readonly string[];
};

/** The session-recording service. */
export type SessionRecording = {
  optIntoSchematicRecordings(): void;
  start(settings: RecordingSettings): void;
  tagScreenName(name: string): void;
  startNewSession(): void;
  stopSessionAndUpload(): void;
  setUserProperty(name: string, value: string): void;
};
