import { gattTables } from '@/device/link/gatt/tables';

/** A course as it rests on a device. */
type StoredCourse = { id: number; index: number; isCustom: boolean; file: Uint8Array };

type Announced = { length: number; checksum: number; accept(image: Uint8Array): void };
type Incoming = Announced & { packets: Uint8Array[]; received: number };

const facts = {
  dravik: { table: 'Dravik_P', fileName: 'FW.bin' },
  kestrin: { table: 'Kestrin_P', fileName: 'FW.pkg' },
} as const;

const HEADER = 36;
const COURSE = 1;
const FIRMWARE = 2;
/** The bytes of a packet before the image's own. */
const NUMBER = 4;

/**
 * The side of a device that takes firmware and courses. It answers nothing; like a real one it drops an image at the
 * first thing that is wrong with it, and keeps what it had until a new image is whole.
 */
export function receiveTransfer(model: keyof typeof facts) {
  const { table, fileName } = facts[model];
  const characteristics = [gattTables.android[table].Firmware_Update_C, gattTables.ios[table].Firmware_Update_C];
  let incoming: Incoming | null = null;

  const receiver = {
    /** The last whole firmware that arrived; null while the device runs the one it was sold with. */
    firmware: null as Uint8Array | null,
    /** What that firmware begins with, where it is one of the sandbox server's. */
    get version(): string | undefined {
      const beginning = String.fromCharCode(...(receiver.firmware?.subarray(0, 16) ?? []));
      return /^([\d.]+)\0/.exec(beginning)?.[1];
    },
    courses: [] as StoredCourse[],
    /** Why images were dropped, in order. */
    refusals: [] as string[],

    write(characteristic: string, bytes: Uint8Array): void {
      if (!characteristics.includes(characteristic)) return;
      try {
        // Packets count from 1.
        if (viewOf(bytes).getUint32(0, true) === 0) incoming = { ...readHeader(bytes), packets: [], received: 0 };
        else takePacket(bytes);
      } catch (error) {
        incoming = null;
        receiver.refusals.push((error as Error).message);
      }
    },

    /** The link is gone, and with it what has come of an image. */
    interrupt(): void {
      if (incoming) receiver.refusals.push('the link went down');
      incoming = null;
    },
  };

  function readHeader(bytes: Uint8Array): Announced {
    const header = viewOf(bytes);
    demand(bytes.length === HEADER, `a header has ${HEADER} bytes, not ${bytes.length}`);
    const length = header.getUint32(4, true);
    const checksum = header.getUint32(12, true);
    const kind = bytes[16];
    demand(length > 0, 'the image is empty');
    demand(header.getUint32(8, true) === 0, 'bytes 8 to 11 are not zero');
    if (kind === FIRMWARE) {
      const name = String.fromCharCode(...bytes.subarray(17, 31));
      demand(name === fileName.padEnd(14, '\0'), `the firmware is called "${name}"`);
      demand(header.getUint32(31, true) === checksum, 'the two checksums differ');
      demand(bytes[35] === 0, 'the last byte is not zero');
      const accept = (image: Uint8Array) => {
        receiver.firmware = image;
      };
      return { length, checksum, accept };
    }
    demand(kind === COURSE, `there is no image of the kind ${kind}`);
    demand(
      (bytes[21] as number) <= 1 && bytes.subarray(22).every((byte) => byte === 0),
      'the end of the header is wrong',
    );
    const course = { id: header.getUint16(17, true), index: header.getUint16(19, true), isCustom: bytes[21] === 1 };
    const accept = (file: Uint8Array) => {
      receiver.courses = [...receiver.courses.filter(({ id }) => id !== course.id), { ...course, file }];
    };
    return { length, checksum, accept };
  }

  function takePacket(packet: Uint8Array): void {
    // The rest of an image that was dropped.
    if (!incoming) return;
    const { packets, length } = incoming;
    const number = viewOf(packet).getUint32(0, true);
    demand(number === packets.length + 1, `packet ${number} came in place of ${packets.length + 1}`);
    const payload = packet.slice(NUMBER);
    incoming.received += payload.length;
    const isLast = incoming.received === length;
    demand(payload.length > 0 && incoming.received <= length, `packet ${number} has a wrong length`);
    demand(isLast || payload.length === (packets[0] ?? payload).length, `packet ${number} is shorter than the first`);
    packets.push(payload);
    if (!isLast) return;
    const image = Uint8Array.from(packets.flatMap((part) => [...part]));
    demand(checksumOf(image) === incoming.checksum, 'the checksum is wrong');
    incoming.accept(image);
    incoming = null;
  }

  return receiver;
}

const viewOf = ({ buffer, byteOffset, byteLength }: Uint8Array) => new DataView(buffer, byteOffset, byteLength);

function demand(holds: boolean, problem: string): void {
  if (!holds) throw new Error(problem);
}

/** CRC-32 bit by bit, as its definition says. */
function checksumOf(bytes: Uint8Array): number {
  let register = ~0;
  for (const byte of bytes) {
    register ^= byte;
    for (let bit = 0; bit < 8; bit++) register = (register >>> 1) ^ (register & 1 ? 0xedb88320 : 0);
  }
  return ~register >>> 0;
}
