export type Links = {
  /**
   * Opens a web page, a new mail, a call or a page of the phone's app store outside the app. The golfer is told where the
   * phone can't, or where the address is of another kind: it could have the phone do things that nobody asked for.
   */
  open(address: string): Promise<void>;
  /** Opens the app's page in the phone's settings. */
  openSettings(): Promise<void>;
  /** Opens the phone's Bluetooth settings. */
  openBluetoothSettings(): Promise<void>;
};

export const isOutsideAddress = (address: string) => /^(https?:\/\/|mailto:|tel:|market:|itms-apps:)/i.test(address);

export const UNOPENED = 'Invalid URL!';
