export type Reachability = {
  /** Whether the phone is connected; null while the phone hasn't found out yet. Rejects when the state can't be read. */
  isConnected(): Promise<boolean | null>;
};
