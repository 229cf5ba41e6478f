/*
 * Has the platform's native module say a text; without that module nothing is said.
 */
import { NativeModules } from 'react-native';
import { platform } from '@/native/platform';
import type { Speech } from './types';

const { BleReactModule, Counter } = NativeModules;

export const speech: Speech = {
  // An iPhone takes the text inside an object, Android takes it bare.
  speak: (text) => (platform.os === 'ios' ? Counter?.speakTTS({ text }) : BleReactModule?.speakTTS(text)),
};
