import { useAppSelector } from '@/store/hooks';
import { masterActions } from '@/store/master/slice';
import { useIsRunning } from '@/store/requestHooks';

/**
 * Whether the golfer waits for the summary: none is known yet, or it shows a figure that was just reset. Otherwise a newer
 * one takes its place without a word.
 */
export function useAwaitsSummary(): boolean {
  const isKnown = useAppSelector((state) => state.MasterReducer.summeryDetails !== null);
  return useIsRunning(masterActions, 'summery', isKnown ? { payload: 'reset' } : {});
}
