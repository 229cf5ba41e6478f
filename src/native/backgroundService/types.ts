/** What Android's lasting notification says while the service runs. */
export type ServiceNotification = {
  taskName: string;
  taskTitle: string;
  taskDesc: string;
  taskIcon: { name: string; type: string };
  /** With its opacity first. */
  color: string;
};

/** Keeps the app running while another one is in front. */
export type BackgroundService = {
  start(notification: ServiceNotification): Promise<void>;
  stop(): Promise<void>;
};
