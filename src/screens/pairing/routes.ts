/*
 * Ties each page name of the pairing flow to a dynamic import, so that a page's module loads when
 * it's asked for, and adds the names to the global navigation types.
 */
import type { Pages } from '@/core/navigation';
import { warrantyRoutes } from '@/screens/pairing/warranty/routes';

type PairingRoutes = {
  ConnectDevice: undefined;
  DeviceProcess: undefined;
  PairDeviceInstruction: undefined;
  QRDeviceScreen: undefined;
};

declare global {
  namespace ReactNavigation {
    interface RootParamList extends PairingRoutes {}
  }
}

const itself: Pages<PairingRoutes> = {
  ConnectDevice: () => import('@/screens/pairing/ConnectDevice'),
  DeviceProcess: () => import('@/screens/pairing/DeviceProcess'),
  PairDeviceInstruction: () => import('@/screens/pairing/PairDeviceInstruction'),
  QRDeviceScreen: () => import('@/screens/pairing/QRDeviceScreen'),
};

/**
 * Should a name stand in both maps, the warranty one wins, as it's spread last.
 */
export const pairingRoutes = { ...itself, ...warrantyRoutes };
