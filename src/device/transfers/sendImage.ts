/** The way to a device that takes images. */
export type ImageLink = {
  /** How many bytes it carries at a time. */
  mtu: number;
  /** Resolves when the device has had its time for the bytes; fails when they can't reach it. */
  write(bytes: Uint8Array): Promise<void>;
};

/** What every write to a device spends on its own protocol, and what a packet spends on its number. */
const ATTRIBUTE_HEADER = 3;
const NUMBER = 4;

/** Writes an image as numbered packets, each after the one before. Devices confirm nothing. */
export async function sendImage(
  link: ImageLink,
  image: Uint8Array,
  beforePacket: (number: number, of: number) => void,
): Promise<void> {
  const packet = new Uint8Array(link.mtu - ATTRIBUTE_HEADER);
  const payload = packet.length - NUMBER;
  const packets = Math.ceil(image.length / payload);
  for (let number = 1; number <= packets; number++) {
    const part = image.subarray((number - 1) * payload, number * payload);
    new DataView(packet.buffer).setUint32(0, number, true);
    packet.set(part, NUMBER);
    beforePacket(number, packets);
    await link.write(packet.subarray(0, NUMBER + part.length));
  }
}
