export type Locale = {
  /** The language tag of the phone's first preferred locale, such as "fr-CA". Throws when it can't be read. */
  tag(): string;
  /** The two-letter country of the phone's locale, or "" when it names none. */
  region(): string;
};
