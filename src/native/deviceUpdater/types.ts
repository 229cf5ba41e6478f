/** A firmware that the platform's own side puts on a Lumora. */
export type LumoraUpdate = {
  peripheralId: string;
  isConnected?: boolean;
  type?: string;
  firmwareURL: string;
  serialNumber: string;
  deviceName: string;
};

/** The platform's side of device updates: what it shows above the golf view, and the Lumoras' firmware. */
export type DeviceUpdater = {
  showPercentage(percentage: number): void;
  /** Takes the code of a transfer's state. */
  showStatus(status: number): void;
  updateLumora(update: LumoraUpdate): void;
};
