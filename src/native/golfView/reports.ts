/** A setting to change, or a device to connect or disconnect. */
export type BridgeRequest = {
  /** Of the device's entry. */
  id: string;
  /** The name of a setting, with "dravik_" or "kestrin_" before it for these models, or of something to be done. */
  action: string;
  /** The setting's code, as a number or its digits; for the smart-watch app several settings by name. */
  data?: unknown;
};

export type DeviceUpdateRequest = { type: string; id: string; courseID?: string | number };

/** What an iPhone says of the app on the smart watch. */
export type WatchBridgeRequest = { action: string; data: unknown };

/** A report by the number that both platforms have for it, and as a type what comes along. */
const report = <Fields extends object = object>(code: number): { code: number; fields?: Fields } => ({ code });

/** All that the golf view reports. The ids are the platform's: they can be missing. */
export const golfViewReports = {
  /** An iPhone tells with the second one of a round whose statistics can open. */
  roundEnded: report<{ roundId?: unknown }>(101),
  roundEndedWithStatistics: report<{ roundId?: unknown; toast?: unknown }>(108),
  groupRoundEnded: report<{ team_id?: unknown; roundId?: unknown }>(143),
  /** Paused, or never begun. */
  roundLeft: report(102),
  roundCorrected: report(201),

  deviceRequest: report<BridgeRequest>(301),
  deviceUpdateRequest: report<DeviceUpdateRequest>(123),
  /** Of the platform's own updater, which puts firmware on speakers. */
  speakerUpdateState: report<{ state: number }>(124),
  speakerUpdateProgress: report<{ percentage: number }>(125),
  watchApp: report<WatchBridgeRequest>(144),

  message: report<{ toast?: unknown }>(145),
  leaderboardWanted: report<{ leaderboardID?: unknown }>(146),
  homeOutdated: report(169),
  pairingWanted: report(304),
  notificationsWanted: report(504),
};

export type GolfViewReport = keyof typeof golfViewReports;
export type ReportFields<Name extends GolfViewReport> = NonNullable<(typeof golfViewReports)[Name]['fields']>;
/** One thing that the golf view reports. */
export type GolfViewAction<Name extends GolfViewReport = GolfViewReport> = {
  [Each in Name]: { name: Each } & ReportFields<Each>;
}[Name];
