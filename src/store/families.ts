import type { CaseReducer, PayloadAction } from '@reduxjs/toolkit';

/** One kind of server work: `Payload` is what its Request carries. */
export type Family<Payload> = {
  /** The field of the slice that keeps the last successful answer. */
  answer?: string;
  /** Whether a Failure keeps its payload in the slice's `error`. */
  keepsError?: boolean;
  /** Goes out by itself: pages don't follow it, and its actions leave `status` alone. */
  isQuiet?: boolean;
  /** Only for the type. */
  payload?: Payload;
};

/** Describes a family whose Request carries `Payload`. */
export function family<Payload = void>(options: Family<Payload> = {}): Family<NoInfer<Payload>> {
  return options;
}

type PayloadOf<F> = F extends Family<infer Payload> ? Payload : never;

type FamilyReducers<Families> = {
  [Name in keyof Families & string as `${Name}Request`]: CaseReducer<
    SliceState,
    PayloadAction<PayloadOf<Families[Name]>>
  >;
} & {
  [Name in keyof Families & string as `${Name}Success` | `${Name}Failure`]: CaseReducer<
    SliceState,
    PayloadAction<unknown>
  >;
};

// biome-ignore lint/suspicious/noExplicitAny: the reducers of a family fit into any slice that has a `status`.
type SliceState = any;

/**
 * The reducers of a slice's request families: `<name>Request`, `<name>Success` and `<name>Failure`. Each writes its own
 * type into `status`.
 */
export function familyReducers<Families extends Record<string, Family<never> | Family<unknown>>>(
  families: Families,
): FamilyReducers<Families> {
  const reducers: Record<string, CaseReducer<SliceState, PayloadAction<unknown>>> = {};
  for (const [name, { answer, keepsError, isQuiet }] of Object.entries(families)) {
    const reducer =
      (field?: string): CaseReducer<SliceState, PayloadAction<unknown>> =>
      (state, { type, payload }) => {
        if (field) state[field] = payload;
        if (!isQuiet) state.status = type;
      };
    reducers[`${name}Request`] = reducer();
    reducers[`${name}Success`] = reducer(answer);
    reducers[`${name}Failure`] = reducer(keepsError ? 'error' : undefined);
  }
  return reducers as FamilyReducers<Families>;
}

/** The families whose actions a slice has: "login" for `loginRequest`. */
export type FamilyName<Actions> = keyof Actions extends infer Key
  ? Key extends `${infer Name}Request`
    ? Name
    : never
  : never;

/** What the Request of a family carries. */
export type RequestPayload<Actions, Name extends string> = Actions[`${Name}Request` & keyof Actions] extends (
  ...parameters: infer Parameters
) => unknown
  ? Parameters[0]
  : never;
