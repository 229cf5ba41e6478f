import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useState } from 'react';

/** In milliseconds: who hasn't seen it by then needn't, and each moving part keeps a phone from resting. */
const LONG_ENOUGH = 30_000;

/** Whether what moves only to be seen does so just now: for a while, and again when its page comes back to the front. */
export function useDrawsAttention(): boolean {
  const page = useContext(NavigationContext);
  const [moves, setMoves] = useState(true);
  useEffect(() => page?.addListener('focus', () => setMoves(true)), [page]);
  useEffect(() => {
    if (!moves) return;
    const timer = setTimeout(setMoves, LONG_ENOUGH, false);
    return () => clearTimeout(timer);
  }, [moves]);
  return moves;
}
