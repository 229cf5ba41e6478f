/**
 * English texts, whose keys make up `Phrase`; other languages fall back on them.
 */
export default {
  join: 'JOIN',
  'log in': 'LOG IN',
  'please connect with nternet': 'Please connect with internet!',
};
