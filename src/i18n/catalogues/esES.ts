/**
 * Spanish texts by English phrase, which "es-MX" and other Spanish locales get too.
 */
export default {
  join: 'ÚNETE A',
  'log in': 'INICIAR SESIÓN',
  'please connect with nternet': 'conéctate a internet',
};
