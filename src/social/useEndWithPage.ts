import { useEffect } from 'react';
import { run, useRunValue } from '@/core/run';

/** By its key; each opening of a page has another one. */
export const pageInFront = () => run.get('staticNav')?.getCurrentRoute()?.key;

/** Ends what asks the golfer over a page, once another one has come in front; `begunOn` gives the page in front before. */
export function useEndWithPage(begunOn: () => string | undefined, end: () => void): void {
  const navigator = useRunValue('staticNav');
  useEffect(
    () =>
      navigator?.addListener('state', () => {
        if (pageInFront() !== begunOn()) end();
      }),
    [navigator, begunOn, end],
  );
}
