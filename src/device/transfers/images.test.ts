/*
 * Compares the bytes of both headers with hex written out by hand, and runs sendImage on a link
 * that just notes its packets.
 */
import { courseHeader, firmwareHeader } from './header';
import { sendImage } from './sendImage';

const abc = Uint8Array.of(0x61, 0x62, 0x63);
const hex = (bytes: Uint8Array) => Buffer.from(bytes).toString('hex');

test('the headers of an image', () => {
  const beginning = '0000000003000000'.concat('00000000c2412435');
  expect(hex(firmwareHeader(abc, 'FW.bin'))).toBe(`${beginning}0246572e62696e0000000000000000c241243500`);
  const course = { id: 1234, index: 7, isCustom: true };
  expect(hex(courseHeader(abc, course))).toBe(`${beginning}01d204070001${'00'.repeat(14)}`);
  expect(hex(courseHeader(abc, { ...course, id: 65_536 + 1234 }))).toBe(hex(courseHeader(abc, course)));
});

// An MTU of 100 leaves 97 bytes a packet, 93 of them image. So 185 is 93 + 92, and 187 is 93 + 93
// + 1, whose last byte travels in a packet of 5.
test.each([
  ['smaller than a packet', 3, [7]],
  ['one byte short of two packets', 185, [97, 96]],
  ['of exactly two packets', 186, [97, 97]],
  ['one byte longer', 187, [97, 97, 5]],
])('an image %s', async (_, length, expected) => {
  const image = Uint8Array.from({ length }, (_, index) => index);
  const packets: string[] = [];
  const progress: [number, number][] = [];
  // Turned into text at once, since sendImage fills the same buffer again for the next packet.
  const link = { mtu: 100, write: async (packet: Uint8Array) => void packets.push(hex(packet)) };
  await sendImage(link, image, (...step) => progress.push(step));
  expect(packets.map((packet) => packet.length / 2)).toEqual(expected);
  expect(packets.map((packet) => packet.slice(8)).join('')).toBe(hex(image));
  expect(packets.map((packet) => packet.slice(0, 8))).toEqual(expected.map((_, index) => `0${index + 1}000000`));
  expect(progress).toEqual(expected.map((_, index) => [index + 1, expected.length]));
});
