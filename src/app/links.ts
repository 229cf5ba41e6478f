import type { LinkingOptions } from '@react-navigation/native';
import type { Routes } from '@/core/navigation';
import { run } from '@/core/run';
import deployment from '@/deployment';

const SAME_LINK_FOR = 1500;

let linkTime: number | null = null;

/**
 * The value of a tournament or invitation link: its code, a dash and the link's time, by which the home screens know
 * whether they have handled it. A link that is resolved again at once keeps its time.
 */
function linkValue(code: string): string {
  if (linkTime === null) {
    linkTime = Date.now();
    setTimeout(() => {
      linkTime = null;
    }, SAME_LINK_FOR);
  }
  const value = `${code}-${linkTime}`;
  run.set('tournament_inv', value);
  return value;
}

/** Links open the home screen with their code. */
export const linking: LinkingOptions<Routes> = {
  prefixes: deployment.linkPrefixes,
  config: { screens: { Summary: { path: 't/:code', parse: { code: linkValue } } } },
  // A browser's address stays as it was opened, with the phone and server that its query picks: a reload starts anew.
  getPathFromState: () => (globalThis.location ? location.pathname + location.search : ''),
};
