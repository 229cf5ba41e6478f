/** Cuts a heading that is one text into its two lines: the last word stands alone on the second one. */
export function headingLines(text: string): [first: string, second: string] {
  const words = text.trim().split(/\s+/);
  const last = words.length > 1 ? words.pop() : '';
  return [words.join(' '), last ?? ''];
}
