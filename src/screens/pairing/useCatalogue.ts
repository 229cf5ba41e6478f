import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { whenConnected } from '@/core/connectionrequest';
import { useReconnection } from '@/social/realtime';
import { devicesActions } from '@/store/devices/slice';
import { useAppStore } from '@/store/hooks';
import { useIsRunning } from '@/store/requestHooks';

/**
 * Without the product catalogue no device is known by its name: a page that needs it asks for one that is missing each
 * time it comes to the front. Tells whether it is on its way.
 */
export function useCatalogue(): boolean {
  const store = useAppStore();
  const load = useCallback(() => {
    if (store.getState().DevicesReducer.productList?.data?.length) return;
    whenConnected(() => store.dispatch(devicesActions.productListRequest()));
  }, [store]);
  const isLoading = useIsRunning(devicesActions, 'productList');
  useFocusEffect(load);
  useReconnection(load, { unless: isLoading });
  return isLoading;
}
