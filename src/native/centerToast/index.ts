/*
 * Shows a text through a different native module on each platform. Android takes the theme before
 * the text, the iPhone only the text; where the module or its method is missing, nothing happens.
 */
import { NativeModules } from 'react-native';
import { platform } from '@/native/platform';
import type { CenterToast } from './types';

const { TestReactModule, Counter } = NativeModules;

export const centerToast: CenterToast = {
  show: (text, theme) =>
    platform.os === 'ios' ? Counter?.showCenterToast?.({ text }) : TestReactModule?.showCenterToast?.(theme, text),
};
