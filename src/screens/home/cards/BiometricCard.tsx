/** The way to signing in by face or fingerprint. */
export function BiometricCard() {
  return null;
}
