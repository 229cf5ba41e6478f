/**
 * German texts by English phrase; no space may precede "!", "?" or ":".
 */
export default {
  join: 'BEITRETEN',
  'log in': 'ANMELDEN',
  'please connect with nternet': 'bitte mit Internet verbinden!',
};
