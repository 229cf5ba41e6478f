/** This phone's own id; it stays the same for all runs of an installation. */
export type DeviceId = () => Promise<string>;
