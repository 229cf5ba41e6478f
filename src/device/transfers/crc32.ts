/**
 * Computes a CRC-32 byte by byte, using a table built at load that holds each byte's eight shift
 * steps.
 */
const table = Uint32Array.from({ length: 256 }, (_, byte) => {
  let remainder = byte;
  for (let bit = 0; bit < 8; bit++) remainder = (remainder >>> 1) ^ (remainder & 1 ? 0xedb88320 : 0);
  return remainder;
});

/** The checksum of zlib and Ethernet. */
export function crc32(bytes: Uint8Array): number {
  let register = 0xffffffff;
  for (const byte of bytes) register = (register >>> 8) ^ (table[(register ^ byte) & 0xff] as number);
  // XOR gives a signed number; `>>> 0` keeps the result from being negative.
  return (register ^ 0xffffffff) >>> 0;
}
