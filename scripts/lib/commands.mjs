import path from 'node:path';
import { project } from './install.mjs';

/** The commands that several scripts run, each with its program first. */
export const tool = (file, ...parameters) => [
  process.execPath,
  path.join(project, 'node_modules', file),
  ...parameters,
];
export const expo = (...parameters) => tool('expo/bin/cli', ...parameters);
export const exportApp = (folder, ...platforms) =>
  expo('export', ...platforms.flatMap((platform) => ['--platform', platform]), '--output-dir', `dist/${folder}`);
export const sandboxServer = (...parameters) => tool('tsx/dist/cli.mjs', 'sandbox/server/main.ts', ...parameters);

/** Keeps Expo from waiting for its servers. */
export const environment = { ...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', EXPO_NO_GIT_STATUS: '1' };
