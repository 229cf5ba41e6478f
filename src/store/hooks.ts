/*
 * Binds the React Redux hooks to this store's types; their behaviour stays the same.
 */
import { useDispatch, useSelector, useStore } from 'react-redux';
import type { Store, StoreState } from '@/store';

export const useAppDispatch = useDispatch.withTypes<Store['dispatch']>();
export const useAppSelector = useSelector.withTypes<StoreState>();
export const useAppStore = useStore.withTypes<Store>();
