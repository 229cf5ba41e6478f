/*
 * Reads both lists from the store and requests them when the page mounts. A change of the golfer's
 * country makes a new `load`, which sets off the effect and asks again.
 */
import { useCallback, useEffect } from 'react';
import { whenConnected } from '@/core/connectionrequest';
import { getCountryName } from '@/core/Utils';
import { deviceOperations } from '@/device';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { masterActions } from '@/store/master/slice';

/** Where devices are bought in the golfer's country, and where golfers hear of them; `load` asks for both anew. */
export function usePurchaseLists() {
  const dispatch = useAppDispatch();
  const places = useAppSelector((state) => state.MasterReducer.purchaseList?.data);
  const sources = useAppSelector((state) => state.MasterReducer.mediaList?.data);
  const country = useAppSelector((state) => state.ProfileReducer.profileDetails?.data.country);

  const load = useCallback(() => {
    whenConnected(() => {
      const lang = deviceOperations.getLan();
      dispatch(masterActions.mediaListRequest(lang));
      // A country that is missing or empty gives way to `getCountryName()`; `??` would let the
      // empty one through.
      dispatch(masterActions.purchaseListRequest({ region: country || getCountryName(), lang }));
    });
  }, [dispatch, country]);
  useEffect(load, [load]);

  // Lists that haven't arrived are given as empty arrays, so callers can map them unchecked.
  return { places: places ?? [], sources: sources ?? [], load };
}
