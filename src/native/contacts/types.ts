import type { Reason } from '../permissions';

export type PhoneContact = {
  /** "" for somebody without one. An iPhone puts a blank between given and family name, whichever is missing. */
  name: string;
  /** As the golfer has written them. */
  numbers: readonly string[];
};

export type Contacts = {
  /** Everybody in the phone book; "refused" without the golfer's permission. Rejects when it can't be read. */
  read(reason: Reason): Promise<readonly PhoneContact[] | 'refused'>;
};
