import type { Pages } from '@/core/navigation';
import type { Product } from '@/store/devices/records';

type WarrantyRoutes = {
  ProtectYourProduct: undefined;
  Warranty: undefined;
  WarrantyList: { data: Product } | undefined;
  StartWarranty: { data: Product } | undefined;
  WorrantyForm: { data?: Product } | undefined;
  WarrantyDetails: undefined;
};

declare global {
  namespace ReactNavigation {
    interface RootParamList extends WarrantyRoutes {}
  }
}

export const warrantyRoutes: Pages<WarrantyRoutes> = {
  ProtectYourProduct: 'to come',
  Warranty: 'to come',
  WarrantyList: 'to come',
  StartWarranty: 'to come',
  WorrantyForm: 'to come',
  WarrantyDetails: 'to come',
};
