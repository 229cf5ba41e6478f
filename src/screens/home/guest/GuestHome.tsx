/** Where a guest's ways end. */
export function GuestHome() {
  return null;
}
