/** Whether a text can be an e-mail address. Callers trim what was typed. */
export function isEmail(text: string | null | undefined): boolean {
  // Each character has one way to match, so that texts of any length are answered at once.
  return /^\w+([.-]\w+)*@\w+([.-]\w+)*$/.test(text ?? '') && /\.\w{2,3}$/.test(text ?? '');
}
