/** The store on the phone from which the golf view takes its round. */
export type RoundStore = {
  /** Android only: must come before the golf view or the store is used. */
  open(): void;
  /** Hands over a round that runs on a watch; without one, that there is none. */
  insert(round?: object): void;
};
