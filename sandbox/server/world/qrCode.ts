import { crc32, deflateSync } from 'node:zlib';
import { toQR } from 'toqr';

/** The edge of a module and the empty border that readers want, in pixels. */
const MODULE = 8;
const BORDER = 4 * MODULE;

/** A QR code as a PNG picture in a data address. */
export function qrCode(text: string): string {
  const modules = toQR(text);
  const side = Math.sqrt(modules.length);
  const width = side * MODULE + 2 * BORDER;
  const rows = Array.from({ length: width }, (_, y) => {
    const row = Buffer.alloc(width + 1, 0xff);
    // How the row is filtered: not at all.
    row[0] = 0;
    const line = Math.floor((y - BORDER) / MODULE);
    for (let x = BORDER; x < width - BORDER && line >= 0 && line < side; x++) {
      if (modules[line * side + Math.floor((x - BORDER) / MODULE)]) row[x + 1] = 0;
    }
    return row;
  });
  const header = Buffer.alloc(13);
  header.writeUInt32BE(width, 0);
  header.writeUInt32BE(width, 4);
  // Eight bits of grey.
  header[8] = 8;
  const png = Buffer.concat([
    Buffer.from('\x89PNG\r\n\x1a\n', 'latin1'),
    chunk('IHDR', header),
    chunk('IDAT', deflateSync(Buffer.concat(rows))),
    chunk('IEND', Buffer.alloc(0)),
  ]);
  return `data:image/png;base64,${png.toString('base64')}`;
}

function chunk(type: string, data: Buffer): Buffer {
  const typed = Buffer.concat([Buffer.from(type), data]);
  const frame = Buffer.alloc(8);
  frame.writeUInt32BE(data.length, 0);
  frame.writeUInt32BE(crc32(typed), 4);
  return Buffer.concat([frame.subarray(0, 4), typed, frame.subarray(4)]);
}
