/**
 * Canadian French texts, picked by the exact tag "fr-CA" only.
 */
export default {
  join: 'REJOINDRE',
  'log in': 'S’IDENTIFIER',
  'please connect with nternet': 'Veuillez vous connecter avec internet!',
};
