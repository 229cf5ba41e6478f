export type Links = {
  /** Opens a web page, a new mail or a call outside the app. */
  open(address: string): Promise<void>;
  /** Opens the app's page in the phone's settings. */
  openSettings(): Promise<void>;
  /** Opens the phone's Bluetooth settings. */
  openBluetoothSettings(): Promise<void>;
};

/** Addresses of any other kind could have the phone do things that nobody asked for. */
export function isOutsideAddress(address: string): boolean {
  return /^(https?:\/\/|mailto:|tel:)/i.test(address);
}
