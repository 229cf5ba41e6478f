/*
 * Turns PNG files into pixels and pixels into smaller PNG files with a palette. Pixels travel
 * between the functions as four bytes each, red, green, blue and alpha, row after row.
 * `choosePalette` condenses them to a few colours, `numberColors` gives each pixel a position in
 * that palette, and `writePng` packs the positions. The last two must get the same palette in the
 * same order, with at most 256 colours, as a position has to fit a byte.
 */
import { crc32, deflateSync, inflateSync } from 'node:zlib';

/** Reads and writes PNG files, and finds the few colours that do for a picture. */

const SIGNATURE = Buffer.from('89504e470d0a1a0a', 'hex');

/** The pixels of a PNG file as the browser writes it: 8 bits a channel, not interlaced. */
export function readPng(file) {
  const width = file.readUInt32BE(16);
  const height = file.readUInt32BE(20);
  // Type 6 is colour with alpha; any other type is read as three channels.
  const channels = file[25] === 6 ? 4 : 3;
  const parts = [];
  // A chunk is its content plus 12 bytes: length, type and checksum, four each.
  for (let at = 8; at < file.length; at += 12 + file.readUInt32BE(at)) {
    if (file.toString('latin1', at + 4, at + 8) !== 'IDAT') continue;
    parts.push(file.subarray(at + 8, at + 8 + file.readUInt32BE(at)));
  }
  // The IDAT chunks are slices of one zlib stream, so they are joined before inflating.
  const packed = inflateSync(Buffer.concat(parts));
  // Filled with 255 so that files without alpha come out opaque.
  const data = new Uint8Array(width * height * 4).fill(255);
  const length = width * channels;
  let above = new Uint8Array(length);
  for (let y = 0; y < height; y++) {
    const start = y * (length + 1);
    const row = packed.subarray(start + 1, start + 1 + length);
    for (let index = 0; index < length; index++) {
      const left = index < channels ? 0 : row[index - channels];
      const corner = index < channels ? 0 : above[index - channels];
      // Undone in place, left to right, so `left` is already restored. Bytes wrap at 256, as the
      // format wants: 250 + 10 gives 4.
      row[index] += predicted(packed[start], left, above[index], corner);
      data[(y * width + Math.floor(index / channels)) * 4 + (index % channels)] = row[index];
    }
    above = row;
  }
  return { width, height, data };
}

function predicted(filter, left, up, corner) {
  if (filter < 3) return [0, left, up][filter];
  if (filter === 3) return (left + up) >> 1;
  // The Paeth filter: with left 100, up 120 and corner 100 the distances are 20, 0 and 20, so up
  // is chosen. Ties go to left, then up; another order would garble the picture.
  const [toLeft, toUp, toCorner] = [up - corner, left - corner, left + up - 2 * corner].map(Math.abs);
  if (toLeft <= toUp && toLeft <= toCorner) return left;
  return toUp <= toCorner ? up : corner;
}

/** A PNG file of numbered colours. */
export function writePng({ width, height, palette, indexes }) {
  // The smallest depth that can number all colours: 5 colours need 4 bits.
  const depth = [1, 2, 4, 8].find((bits) => palette.length <= 2 ** bits);
  const length = Math.ceil((width * depth) / 8);
  const rows = Buffer.alloc(height * (length + 1));
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      const bit = x * depth;
      // The first pixel takes the highest bits: at depth 2, pixel 1 is shifted by 4. The byte
      // before each row stays 0, meaning no filter.
      rows[y * (length + 1) + 1 + (bit >> 3)] |= indexes[y * width + x] << (8 - depth - (bit & 7));
    }
  }
  const header = Buffer.alloc(13);
  header.writeUInt32BE(width, 0);
  header.writeUInt32BE(height, 4);
  header.set([depth, 3], 8);
  return Buffer.concat([
    SIGNATURE,
    chunk('IHDR', header),
    chunk('PLTE', Buffer.from(palette.flatMap((color) => color.slice(0, 3)))),
    chunk('tRNS', Buffer.from(palette.map((color) => color[3]))),
    chunk('IDAT', deflateSync(rows, { level: 9 })),
    chunk('IEND', Buffer.alloc(0)),
  ]);
}

function chunk(type, content) {
  const result = Buffer.alloc(content.length + 12);
  result.writeUInt32BE(content.length, 0);
  result.write(type, 4, 'latin1');
  content.copy(result, 8);
  // The checksum covers type and content, but not the length.
  result.writeUInt32BE(crc32(result.subarray(4, content.length + 8)), content.length + 8);
  return result;
}

/** Up to `most` colours that stand for all of `pixels`: the group that varies most is split until there are enough. */
export function choosePalette(pixels, most) {
  const seen = new Map();
  for (let at = 0; at < pixels.length; at += 4) {
    // Fully transparent pixels count as one colour, whatever colour they hide.
    const color = [0, 1, 2, 3].map((channel) => (pixels[at + 3] ? pixels[at + channel] : 0));
    // Six bits a channel: colours that differ only in the two lowest bits share an entry,
    // represented by the first one met.
    const key = color.reduce((sum, value) => sum * 64 + (value >> 2), 0);
    const known = seen.get(key);
    if (known) known.count++;
    else seen.set(key, { color, count: 1 });
  }
  const groups = [measured([...seen.values()])];
  while (groups.length < most) {
    const widest = groups.reduce((best, group) => (group.spread > best.spread ? group : best));
    if (widest.spread === 0) break;
    const { colors, channel, mean } = widest;
    // The mean lies below the greatest value when colours vary, so neither half is empty.
    const isLow = ({ color }) => color[channel] <= mean[channel];
    groups[groups.indexOf(widest)] = measured(colors.filter(isLow));
    groups.push(measured(colors.filter((entry) => !isLow(entry))));
  }
  return groups.map(({ mean }) => mean.map(Math.round)).sort((a, b) => a[3] - b[3]);
}

function measured(colors) {
  const count = colors.reduce((sum, entry) => sum + entry.count, 0);
  const mean = [0, 1, 2, 3].map((at) => colors.reduce((sum, entry) => sum + entry.color[at] * entry.count, 0) / count);
  const spreads = mean.map((middle, at) =>
    colors.reduce((sum, entry) => sum + (entry.color[at] - middle) ** 2 * entry.count, 0),
  );
  const spread = colors.length > 1 ? Math.max(...spreads) : 0;
  return { colors, mean, spread, channel: spreads.indexOf(Math.max(...spreads)) };
}

/**
 * The number of the nearest colour for each pixel. `dither` hands on that share of what a pixel's colour is off to its
 * neighbours, which keeps gradients smooth.
 */
export function numberColors({ width, height, data }, palette, dither = 0) {
  const indexes = new Uint8Array(width * height);
  const nearest = nearestIn(palette);
  const rest = [new Float32Array((width + 2) * 4), new Float32Array((width + 2) * 4)];
  const wanted = [0, 0, 0, 0];
  for (let y = 0; y < height; y++) {
    // The two rows of leftovers swap roles on each line. They are two pixels wider than the
    // picture, so neighbours beyond its edges need no check.
    const [here, below] = y % 2 ? [rest[1], rest[0]] : rest;
    below.fill(0);
    for (let x = 0; x < width; x++) {
      const at = (y * width + x) * 4;
      const clear = data[at + 3] === 0;
      for (let channel = 0; channel < 4; channel++) {
        const value = clear ? 0 : data[at + channel] + here[(x + 1) * 4 + channel];
        wanted[channel] = Math.max(0, Math.min(255, Math.round(value)));
      }
      const index = nearest(wanted);
      indexes[y * width + x] = index;
      if (!dither || clear) continue;
      for (let channel = 0; channel < 4; channel++) {
        // Floyd–Steinberg shares: with `dither` 1, an error of 16 is spread as 7, 3, 5 and 1.
        const off = ((wanted[channel] - palette[index][channel]) * dither) / 16;
        here[(x + 2) * 4 + channel] += off * 7;
        below[x * 4 + channel] += off * 3;
        below[(x + 1) * 4 + channel] += off * 5;
        below[(x + 2) * 4 + channel] += off;
      }
    }
  }
  return indexes;
}

function nearestIn(palette) {
  const known = new Map();
  return ([red, green, blue, alpha]) => {
    // Multiplied, not shifted, because 32-bit shifts would turn large keys negative.
    const key = ((red * 256 + green) * 256 + blue) * 256 + alpha;
    let best = known.get(key);
    if (best !== undefined) return best;
    let least = Number.POSITIVE_INFINITY;
    palette.forEach((color, index) => {
      // Colours count by how much of them shows.
      const shown = (alpha + color[3]) / 510;
      const off =
        ((red - color[0]) ** 2 * 2 + (green - color[1]) ** 2 * 4 + (blue - color[2]) ** 2 * 3) * shown ** 2 +
        (alpha - color[3]) ** 2 * 4;
      if (off < least) [least, best] = [off, index];
    });
    known.set(key, best);
    return best;
  };
}
