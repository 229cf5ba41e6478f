/*
 * Fits two native modules, which differ in method names, arguments and answers, to one
 * `RoundStore`. The platform picks the variant once, when the module loads. Both variants reduce
 * what the native side answers to a record or null, or to a text that is "" when no id came back.
 */
import { NativeModules } from 'react-native';
import { platform } from '@/native/platform';
import { ask } from '../ask';
import { readJson } from '../readJson';
import type { PausedRound, RoundStore } from './types';

const { RealmReactModule, Counter } = NativeModules;

/**
 * Ids come from native code unchecked; anything but a string, such as null or a missing field,
 * becomes "".
 */
const text = (value: unknown) => (typeof value === 'string' ? value : '');

const android: RoundStore = {
  open: () => RealmReactModule?.initRealm(),
  // No round goes out as "" here, but as an empty object on an iPhone.
  insert: (round) => RealmReactModule?.insertDataInRealmFromReact?.(round ? JSON.stringify(round) : ''),
  async pausedRound({ token, userId }) {
    const answer = readRecord(await ask(RealmReactModule, 'isPreviousRoundAvailable', token, userId));
    // Android reports success with the text "success", an iPhone with the boolean true, so the two
    // checks can't be swapped.
    return answer?.status === 'success' ? answer : null;
  },
  endRound: async (token) => text(await ask(RealmReactModule, 'syncAllRoundApiCall', token)),
  endTeamRound: async ({ token, teamId, roundId }) =>
    text(await ask(RealmReactModule, 'syncGameRoundApiCall', token, teamId, roundId)),
};

type Answer = PausedRound & { status?: unknown };

/** Some versions of the store answer with a record, others with its JSON text. */
function readRecord(answer: unknown): Answer | null {
  // Empty or broken JSON gives undefined and the text "null" gives null; `??` turns both into
  // null.
  return (typeof answer === 'string' ? readJson<Answer>(answer) : (answer as Answer | undefined)) ?? null;
}

const iphone: RoundStore = {
  open: () => undefined,
  insert: (round = {}) => Counter?.insertDatainRealmFromReact?.(round),
  async pausedRound({ token, userId }) {
    const answer = await ask<Answer>(Counter, 'shouldHavePauseRound', { user_id: userId, token });
    return answer?.status === true ? answer : null;
  },
  async endRound(token) {
    const answer = await ask<{ roundID?: unknown }>(Counter, 'syncRound', { token });
    return text(answer?.roundID);
  },
  async endTeamRound({ token, teamId, roundId }) {
    // An iPhone gets "" for a missing `roundId`, where Android gets the null itself.
    const parameters = { token, round_id: roundId ?? '', team_id: teamId };
    const answer = await ask<{ team_id?: unknown }>(Counter, 'syncGameRoundApiCall', parameters);
    return text(answer?.team_id);
  },
};

export const roundStore: RoundStore = platform.os === 'ios' ? iphone : android;
