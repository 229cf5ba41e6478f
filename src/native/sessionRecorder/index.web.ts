/*
 * Keeps the session recording of the simulated phone as plain state, which shows what the app has
 * asked for.
 */
import { phone } from '@sandbox/phone';
import type { SessionRecording } from './types';

function record(changes: Partial<typeof phone.recording>): void {
  // `recording` is replaced as a whole, so the old fields are copied first; otherwise a new screen
  // name would wipe the settings.
  phone.set({ recording: { ...phone.recording, ...changes } });
}

export const SessionRecorder: SessionRecording = {
  optIntoSchematicRecordings: () => undefined,
  start: (settings) => record({ settings, running: true }),
  tagScreenName: (name) => record({ screens: [...phone.recording.screens, name] }),
  // Screens and user properties from before stay in the record.
  startNewSession: () => record({ running: true }),
  stopSessionAndUpload: () => record({ running: false }),
  setUserProperty: (name, value) => record({ userProperties: { ...phone.recording.userProperties, [name]: value } }),
};
