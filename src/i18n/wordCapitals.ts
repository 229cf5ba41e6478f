/** Takes the capitals of a heading back to the first letter of each word: "ENTER YOUR EMAIL" gives "Enter Your Email". */
export function wordCapitals(text: string): string {
  return text.toLowerCase().replace(/(^|[\s-])\S/g, (start) => start.toUpperCase());
}

/** Begins a text with a capital and leaves the rest as it is: "SMS notification", "Push notification". */
export function firstCapital(text: string): string {
  return text.charAt(0).toUpperCase() + text.slice(1);
}
