import { NativeModules } from 'react-native';
import { platform } from '@/native/platform';
import type { GolfView } from './types';

const { TestReactModule, Counter } = NativeModules;

const android: GolfView = {
  setIGolfBaseURL: (url) => TestReactModule?.setIGolfBaseURL(url),
};

const iphone: GolfView = {
  setIGolfBaseURL: (url) => Counter?.setIGolfBaseURL({ url }),
};

export const golfView: GolfView = platform.os === 'ios' ? iphone : android;
