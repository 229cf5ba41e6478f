import { NativeModules } from 'react-native';
import { platform } from '@/native/platform';
import { listen } from '../events';
import type { GolfView } from './types';

const { TestReactModule, ChangeViewBridge, Counter } = NativeModules;

const android: GolfView = {
  setIGolfBaseURL: (url) => TestReactModule?.setIGolfBaseURL(url),
  openTeam: ({ teamId, devices, token, golfMode, language, userId, isTeamResume, theme }) =>
    TestReactModule?.reqOpenTeam(
      teamId,
      JSON.stringify({ devices }),
      token,
      golfMode,
      language,
      userId,
      isTeamResume,
      theme,
    ),
  onAction: (handler) =>
    listen<{ event: number }>(TestReactModule, 'onNativeAction', (action) =>
      handler({ ...action, code: action.event }),
    ),
};

const iphone: GolfView = {
  setIGolfBaseURL: (url) => Counter?.setIGolfBaseURL({ url }),
  openTeam: ({ teamId, userId, theme: _, ...round }) =>
    ChangeViewBridge?.changeToNativeView({ ...round, team_id: teamId, user_id: userId, isRoundFirstTime: 'first' }),
  onAction: (handler) =>
    listen<{ value: number }>(Counter, 'bottomBarSelected', (action) => handler({ ...action, code: action.value })),
};

export const golfView: GolfView = platform.os === 'ios' ? iphone : android;
