export type Reachability = {
  /** Whether the phone is connected; null while the phone hasn't found out yet. Rejects when the state can't be read. */
  isConnected(): Promise<boolean | null>;
  /** Calls back each time the phone has found a connection again, until the function that it gives is called. */
  onReconnection(handler: () => void): () => void;
};
