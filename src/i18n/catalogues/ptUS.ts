/**
 * Portuguese texts by English phrase, which "pt-BR" gets too, by its language code.
 */
export default {
  join: 'INSCREVA-SE',
  'log in': 'INICIAR SESSÃO',
  'please connect with nternet': 'ligue-se à Internet!',
};
