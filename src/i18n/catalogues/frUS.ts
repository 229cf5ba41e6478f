/**
 * French texts for locales such as "fr-BE"; a no-break space precedes "!".
 */
export default {
  join: 'REJOINDRE',
  'log in': 'CONNEXION',
  'please connect with nternet': "s'il vous plaît connectez-vous à Internet !",
};
