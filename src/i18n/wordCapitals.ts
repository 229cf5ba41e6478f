/** Takes the capitals of a heading back to the first letter of each word: "ENTER YOUR EMAIL" gives "Enter Your Email". */
export function wordCapitals(text: string): string {
  return text.toLowerCase().replace(/(^|[\s-])\S/g, (start) => start.toUpperCase());
}
