/** A store of texts that survives a restart of the app. */
export type TextStore = {
  get(key: string): Promise<string | null>;
  set(key: string, value: string): Promise<void>;
  remove(key: string): Promise<void>;
  /** Removes all values but those under these keys, which it never touches: somebody may just be changing them. */
  clear(kept: readonly string[]): Promise<void>;
};

/**
 * `ordinary` holds settings and flags; `secret` rests in the phone's keychain or key store, whose keys are made of
 * letters, digits, ".", "-" and "_".
 */
export type Storage = { ordinary: TextStore; secret: Omit<TextStore, 'clear'> };
