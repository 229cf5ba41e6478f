/**
 * Swedish texts by English phrase; one equal to the English is left out.
 */
export default {
  join: 'GÅ MED',
  'log in': 'LOGGA IN',
  'please connect with nternet': 'Anslut till internet!',
};
