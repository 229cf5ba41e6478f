import type { Effect } from 'redux-saga/effects';

/** A worker, or a step of one; what its effects answer is typed where it is read. */
// biome-ignore lint/suspicious/noExplicitAny: redux-saga hands an effect's answer back untyped.
export type SagaGenerator<Result = void> = Generator<Effect | Promise<unknown>, Result, any>;
