let last: Promise<unknown> = Promise.resolve();

/** Asks the golfer for permissions one after the other: Android loses the answers when two questions meet. */
export function askInTurn<Answer>(ask: () => Promise<Answer>): Promise<Answer> {
  const answer = last.catch(() => undefined).then(() => ask());
  last = answer;
  return answer;
}
