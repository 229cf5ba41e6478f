import { useNavigation } from '@/core/navigation';
import { run } from '@/core/run';
import { useAppDispatch } from '@/store/hooks';
import { masterActions } from '@/store/master/slice';

/** The way back from the figures of a round; from one that has just ended it leads home. */
export function useWayBack(isJustOver = false): () => void {
  const navigation = useNavigation();
  return () => {
    if (isJustOver || !navigation.canGoBack()) navigation.popTo('Summary');
    else navigation.goBack();
  };
}

/** What follows on a failed load: a page that shows nothing yet closes, any other keeps what it has. */
export function useFailedLoad(): (isEmpty: boolean) => void {
  const navigation = useNavigation();
  const goBack = useWayBack();
  return (isEmpty) => {
    if (isEmpty && navigation.isFocused()) goBack();
  };
}

/** What follows once the page's round has been deleted. */
export function useDeleted(): () => void {
  const dispatch = useAppDispatch();
  const goBack = useWayBack();
  return () => {
    if (run.get('refreshSummery')) dispatch(masterActions.summeryRequest());
    goBack();
  };
}
