/**
 * Simplified Chinese texts, also for "zh-Hant-TW", as this entry comes first in `languages`.
 */
export default {
  join: '加入',
  'log in': '登录',
  'please connect with nternet': '请连接互联网！',
};
