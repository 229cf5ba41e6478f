/**
 * Korean texts by English phrase; only here may a text break lines.
 */
export default {
  join: '가입하기',
  'log in': '로그인',
  'please connect with nternet': '인터넷과 연결해 주세요!',
};
