/** Devices hand over their bytes as texts of two hexadecimal digits each. */
type Bytes = readonly string[] | null | undefined;

/** The number that the hexadecimal digits at the start of a text give; "" for anything without them. */
export function hexToDecimal(text: unknown): number | '' {
  const digits = typeof text === 'string' && /^[0-9a-f]+/i.exec(text)?.[0];
  return digits ? Number.parseInt(digits, 16) : '';
}

export function hexArrayToDecimal(texts: Bytes): (number | '')[] | '' {
  return texts?.length ? texts.map(hexToDecimal) : '';
}

/** The eight bits of a byte, the highest first; "" for anything but a text with digits. */
export function hex2bin(text: unknown): string {
  const value = hexToDecimal(text);
  return value === '' ? '' : (value & 0xff).toString(2).padStart(8, '0');
}

/**
 * The unsigned number in the bytes at up to four positions, the lowest byte first. It ends at the first position not
 * given; "" when there are no bytes there.
 */
export function getDataFromHex(bytes: Bytes, i1?: number, i2?: number, i3?: number, i4?: number): number | '' {
  const positions = [i1, i2, i3, i4];
  const end = positions.indexOf(undefined);
  const found = positions.slice(0, end < 0 ? 4 : end).map((position) => bytes?.[position as number]);
  return found.includes(undefined) ? '' : hexToDecimal(found.reverse().join(''));
}

/** Reads an unsigned number of 32 bits as a signed one, which southern and western coordinates need. */
export function getUnsignLatLong<Empty extends '' | null | undefined>(value: number | Empty): number | Empty {
  return typeof value === 'number' ? value | 0 : value;
}

/** The characters of a text of hexadecimal pairs, whatever stands between the pairs; bytes of 0 are left out. */
export function getHexToText(text: unknown): string {
  if (typeof text !== 'string') return '';
  const pairs = text.replace(/[^0-9a-f]/gi, '').match(/../g) ?? [];
  const codes = pairs.map((pair) => Number.parseInt(pair, 16)).filter((code) => code !== 0);
  return codes.map((code) => String.fromCharCode(code)).join('');
}
