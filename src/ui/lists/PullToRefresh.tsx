import { RefreshControl } from 'react-native';
import type { PullToRefreshProps } from '@/ui/lists/pulling';
import { useTheme } from '@/ui/look/theme';

/** A phone's own indicator at the top of what is pulled down. */
export function PullToRefresh({ top, ...rest }: PullToRefreshProps) {
  const { text, accent } = useTheme();
  return <RefreshControl {...rest} progressViewOffset={top} tintColor={text} colors={[accent]} />;
}
