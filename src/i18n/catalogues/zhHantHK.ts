/**
 * Traditional Chinese texts, picked by the exact tag "zh-Hant-HK" only.
 */
export default {
  join: '加入',
  'log in': '登入',
  'please connect with nternet': '請連接互聯網！',
};
