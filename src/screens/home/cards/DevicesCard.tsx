/** The golfer's devices, and what the shop has. */
export function DevicesCard() {
  return null;
}
