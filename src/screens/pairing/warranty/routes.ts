/*
 * Names the warranty pages with the parameters they take, and gives for each a function that
 * imports its module only when called. A new page needs an entry in both, or the types don't
 * match.
 */
import type { Pages } from '@/core/navigation';
import type { Product } from '@/store/devices/records';

/** `data` is the model that the page is about. */
type WarrantyRoutes = {
  ProtectYourProduct: undefined;
  Warranty: undefined;
  WarrantyList: { data: Product } | undefined;
  StartWarranty: { data: Product } | undefined;
  /**
   * `data` itself is optional here, because `WarrantyOffer` passes its `product` on even when it
   * has none.
   */
  WorrantyForm: { data?: Product } | undefined;
  WarrantyDetails: undefined;
};

/**
 * Merges these pages into the global list of React Navigation, whose hooks take their route names
 * from it.
 */
declare global {
  namespace ReactNavigation {
    interface RootParamList extends WarrantyRoutes {}
  }
}

export const warrantyRoutes: Pages<WarrantyRoutes> = {
  ProtectYourProduct: () => import('@/screens/pairing/warranty/ProtectYourProduct'),
  Warranty: () => import('@/screens/pairing/warranty/Warranty'),
  WarrantyList: () => import('@/screens/pairing/warranty/WarrantyList'),
  StartWarranty: () => import('@/screens/pairing/warranty/StartWarranty'),
  WorrantyForm: () => import('@/screens/pairing/warranty/WorrantyForm'),
  WarrantyDetails: () => import('@/screens/pairing/warranty/WarrantyDetails'),
};
