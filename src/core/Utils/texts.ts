/** A text whose Arabic, Persian and full-width digits are written as the others are. */
export function plainDigits(text: string): string {
  // The last four bits of such a digit are its value.
  return text.normalize('NFKC').replace(/[\u0660-\u0669\u06f0-\u06f9]/g, (digit) => String(digit.charCodeAt(0) & 0xf));
}

/** A text of more than `most` characters ends in dots after the first `kept`. */
export function shorten(text: string | null | undefined, most: number, kept = most): string {
  // By whole characters: half an emoji shows as a box.
  const characters = [...(text ?? '')];
  return characters.length > most ? `${characters.slice(0, kept).join('')}...` : characters.join('');
}
