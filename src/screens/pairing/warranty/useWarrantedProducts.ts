import { useMemo } from 'react';
import type { Product } from '@/store/devices/records';
import { useAppSelector } from '@/store/hooks';

/** The products of the catalogue that come with a warranty. */
export function useWarrantedProducts(): Product[] {
  const products = useAppSelector((state) => state.DevicesReducer.productList?.data);
  return useMemo(() => (products ?? []).filter((product) => product.warranty_available === true), [products]);
}
