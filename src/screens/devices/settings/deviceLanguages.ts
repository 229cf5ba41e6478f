/** What a device can write in, by their own names and in the order of their codes; a Dravik has the first seven. */
export const deviceLanguages = [
  'English',
  'Espanol',
  'Francais',
  'Deutsch',
  'Italiano',
  'Portuguese',
  'Svenska',
  'Japanese',
  'Korean',
  'Francais Canadien',
  'Nederlands',
].map((label, value) => ({ value, label }));
