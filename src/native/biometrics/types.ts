export type Biometrics = {
  /** Whether this phone can sign in by face or fingerprint. */
  isAvailable(): Promise<boolean>;
  /** Shows the system's prompt; false when the golfer fails or cancels. */
  verify(prompt: string): Promise<boolean>;
};
