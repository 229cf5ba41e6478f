/**
 * Japanese texts by English phrase, imported only when "jaUS" is switched to.
 */
export default {
  join: '参加する',
  'log in': 'ログイン',
  'please connect with nternet': 'インターネットに接続してください！',
};
