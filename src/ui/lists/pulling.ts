import { type ReactNode, useEffect, useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { usePage } from '@/ui/page/pageState';

/** For what scrolls and can be pulled down to load it anew. */
export type Refreshable = {
  /** Called by a pull. */
  onRefresh?: () => unknown;
  /** What a pull asked for still runs; a promise from `onRefresh` is waited for as well. */
  refreshing?: boolean;
};

/** The platform's part of it, given to a scroll view as its `refreshControl`, which adds `style` and `children`. */
export type PullToRefreshProps = {
  refreshing: boolean;
  onRefresh: () => void;
  /** What the system's bar covers of the scroll view, in points. */
  top?: number;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

/** Shows that a pull is answered, from then until what it started has ended; other loading doesn't show. */
export function usePull({ onRefresh, refreshing = false }: Refreshable) {
  const { onPull } = usePage();
  const [stage, setStage] = useState<'rest' | 'asking' | 'waiting'>('rest');
  const isAnswering = stage === 'asking' || (stage === 'waiting' && refreshing);

  useEffect(() => {
    if (stage === 'waiting' && !refreshing) setStage('rest');
  }, [stage, refreshing]);
  useEffect(() => onPull(isAnswering), [onPull, isAnswering]);

  async function pull() {
    setStage('asking');
    try {
      await onRefresh?.();
    } finally {
      setStage('waiting');
    }
  }

  return { refreshing: isAnswering, onRefresh: pull };
}
