export type PhonePosition = { latitude: number; longitude: number; time: number };

export type PositionService = {
  /** One fix. Rejects when the phone gives none within the time. */
  current(options: { timeout: number; maximumAge: number }): Promise<PhonePosition>;
  hasPermission(): Promise<boolean>;
  askPermission(): Promise<boolean>;
};
