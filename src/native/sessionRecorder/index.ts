/*
 * Forwards calls to the native recording module. It is looked up once, when this module loads;
 * where it is missing, each method does nothing, so callers needn't check for it.
 */
import { NativeModules } from 'react-native';
import type { SessionRecording } from './types';

/** The session-recording service, where the platform side brings one. */
const service: SessionRecording | undefined = NativeModules.SessionRecorderModule;

export const SessionRecorder: SessionRecording = {
  optIntoSchematicRecordings: () => service?.optIntoSchematicRecordings(),
  start: (settings) => service?.start(settings),
  tagScreenName: (name) => service?.tagScreenName(name),
  startNewSession: () => service?.startNewSession(),
  stopSessionAndUpload: () => service?.stopSessionAndUpload(),
  setUserProperty: (name, value) => service?.setUserProperty(name, value),
};
