import path from 'node:path';
import { project } from './install.mjs';

/** Runs Expo's command line; offline, since it otherwise waits for its servers. */
export const expo = path.join(project, 'node_modules/expo/bin/cli');
export const expoEnvironment = { ...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', EXPO_NO_GIT_STATUS: '1' };
