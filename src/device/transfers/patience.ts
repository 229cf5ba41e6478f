/** Gives up on something that takes too long, or during which nothing is heard for too long; both in milliseconds. */
export function patience(longest: number, silence: number, giveUp: () => void) {
  const end = setTimeout(giveUp, longest);
  let quiet = setTimeout(giveUp, silence);
  return {
    heard() {
      clearTimeout(quiet);
      quiet = setTimeout(giveUp, silence);
    },
    stop() {
      clearTimeout(end);
      clearTimeout(quiet);
    },
  };
}
