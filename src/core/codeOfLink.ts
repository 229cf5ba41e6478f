/** The code of a link value: everything before its time, for a code may hold a dash itself. */
export function codeOfLink(value: string): string {
  return value.slice(0, value.lastIndexOf('-'));
}
