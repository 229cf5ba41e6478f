/** A session token, or null where servers or stored values hold an empty text or the word "null" in its place. */
export function presentToken(token: unknown): string | null {
  return typeof token === 'string' && token !== '' && token !== 'null' ? token : null;
}
