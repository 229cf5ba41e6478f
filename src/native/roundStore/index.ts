import { NativeModules } from 'react-native';
import { platform } from '@/native/platform';
import type { RoundStore } from './types';

const { RealmReactModule, Counter } = NativeModules;

const android: RoundStore = {
  open: () => RealmReactModule?.initRealm(),
  insert: (round) => RealmReactModule?.insertDataInRealmFromReact?.(round ? JSON.stringify(round) : ''),
};

const iphone: RoundStore = {
  open: () => undefined,
  insert: (round = {}) => Counter?.insertDatainRealmFromReact?.(round),
};

export const roundStore: RoundStore = platform.os === 'ios' ? iphone : android;
