import { crc32 } from '@/device/transfers/crc32';

/*
 * What a device hears before an image, 36 bytes, little-endian, 0 where nothing is named:
 *
 *   4  length of the image (4)
 *  12  its checksum (4)
 *  16  1 course, 2 firmware
 *
 *      firmware                       course
 *  17  file name, ASCII (14)          course id (2), index (2), whether it is a custom one (1)
 *  31  the checksum once more (4)
 */

const LENGTH = 36;
const COURSE = 1;
const FIRMWARE = 2;

export function firmwareHeader(image: Uint8Array, fileName: string): Uint8Array {
  const header = imageHeader(image, FIRMWARE);
  for (let at = 0; at < fileName.length; at++) header.setUint8(17 + at, fileName.charCodeAt(at));
  header.setUint32(31, header.getUint32(12, true), true);
  return new Uint8Array(header.buffer);
}

/** Of an id or index that needs more than 16 bits, the device gets the low ones. */
export function courseHeader(file: Uint8Array, course: { id: number; index: number; isCustom: boolean }): Uint8Array {
  const header = imageHeader(file, COURSE);
  header.setUint16(17, course.id, true);
  header.setUint16(19, course.index, true);
  header.setUint8(21, course.isCustom ? 1 : 0);
  return new Uint8Array(header.buffer);
}

function imageHeader(image: Uint8Array, kind: number): DataView<ArrayBuffer> {
  const header = new DataView(new ArrayBuffer(LENGTH));
  header.setUint32(4, image.length, true);
  header.setUint32(12, crc32(image), true);
  header.setUint8(16, kind);
  return header;
}
