import type { Pages } from '@/core/navigation';
import type { Product } from '@/store/devices/records';

type PairingRoutes = {
  ConnectDevice: undefined;
  /** `index` is the step to begin with, 0 for the search. */
  DeviceProcess: { index?: number } | undefined;
  PairDeviceInstruction: undefined;
  QRDeviceScreen: undefined;
  ProtectYourProduct: undefined;
  Warranty: undefined;
  WarrantyList: { data: Product };
  StartWarranty: { data: Product };
  WorrantyForm: { data?: Product } | undefined;
  WarrantyDetails: undefined;
};

declare global {
  namespace ReactNavigation {
    interface RootParamList extends PairingRoutes {}
  }
}

export const pairingRoutes: Pages<PairingRoutes> = {
  ConnectDevice: () => import('@/screens/pairing/ConnectDevice'),
  DeviceProcess: 'to come',
  PairDeviceInstruction: 'to come',
  QRDeviceScreen: 'to come',
  ProtectYourProduct: 'to come',
  Warranty: 'to come',
  WarrantyList: 'to come',
  StartWarranty: 'to come',
  WorrantyForm: 'to come',
  WarrantyDetails: 'to come',
};
