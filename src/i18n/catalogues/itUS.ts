/**
 * Italian texts by English phrase; a phrase left out shows in English.
 */
export default {
  join: 'UNISCITI',
  'log in': 'ACCEDI',
  'please connect with nternet': 'Collegati a internet!',
};
