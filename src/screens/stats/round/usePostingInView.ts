import { useEffect, useRef } from 'react';
import type { View } from 'react-native';
import { waitsForPosting } from '@/screens/stats/round/HandicapPosting';
import type { GolfRound } from '@/store/master/records';
import type { PageHandle } from '@/ui';

/** So long the golfer sees the round itself, in milliseconds. */
const FIRST_LOOK = 1000;

/** Scrolls on to where a round is posted when that is still to be done. */
export function usePostingInView(round: GolfRound | null | undefined) {
  const page = useRef<PageHandle>(null);
  const posting = useRef<View>(null);
  useEffect(() => {
    if (!round || !waitsForPosting(round)) return;
    const timer = setTimeout(() => {
      if (posting.current) page.current?.scrollTo(posting.current);
    }, FIRST_LOOK);
    return () => clearTimeout(timer);
  }, [round]);
  return { page, posting };
}
