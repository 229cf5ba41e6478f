import { readFileSync } from 'node:fs';
import path from 'node:path';
import { clubs } from './clubs';
import { courses } from './courses';
import { products } from './products';
import { clubBrands } from './reference';
import { variation } from './variation';

type WorldFile = { type: string; bytes: Buffer };

/** Among the app's own pictures, by the slug of the product. */
const devicePictures: Record<string, string> = {
  lumora_p: 'devices',
  lumora_p2: 'lumorap2Big',
  lumora_go: 'lumora_go',
  dravik: 'dravik',
  kestrin_plus: 'kestrin2',
  watch: 'iwatchLogo',
};

function drawFiles(): Map<string, WorldFile> {
  const files = new Map<string, WorldFile>();
  const draw = (name: string, width: number, height: number, shapes: string) => {
    const picture = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}">${shapes}</svg>`;
    files.set(name, { type: 'image/svg+xml', bytes: Buffer.from(picture) });
  };

  for (const { short_title, light_image, dark_image } of clubs) {
    draw(light_image, 100, 100, clubShape(short_title, '#1d2a35'));
    draw(dark_image, 100, 100, clubShape(short_title, '#f4f6f7'));
  }
  for (const { slug, image, firmware } of products) {
    const bytes = readFileSync(path.join(__dirname, '../../../src/assets/image', `${devicePictures[slug]}.png`));
    for (const name of image) files.set(name, { type: 'image/png', bytes });
    for (const [part, version] of Object.entries(firmware)) {
      files.set(firmwarePath(slug, part, version), { type: 'application/octet-stream', bytes: firmwareImage(version) });
    }
  }
  for (const { light_image, name } of clubBrands) draw(light_image, 240, 100, brandShape(name));
  for (const [index, { id_course }] of courses.entries()) {
    for (const [look, colours] of Object.entries(courseLooks)) {
      draw(`courseimage_${id_course}${look}.jpeg`, 800, 450, courseShape(index, colours));
    }
  }
  draw('faq/distances.svg', 480, 270, courseShape(3, courseLooks._light_mode));
  files.set(findDeviceSound, { type: 'audio/wav', bytes: twoTones() });
  return files;
}

/** What a speaker plays so that its golfer finds it. */
export const findDeviceSound = 'sounds/find-device.wav';

/** A high tone and a low one, half a second together, as a WAV file of one channel with a byte for each sample. */
function twoTones(): Buffer {
  const rate = 8000;
  const samples = Buffer.from(
    Array.from({ length: rate / 2 }, (_, index) => {
      const pitch = index < rate / 4 ? 1320 : 880;
      return Math.round(128 + 90 * Math.sin((2 * Math.PI * pitch * index) / rate));
    }),
  );
  const header = Buffer.alloc(44);
  header.write('RIFF', 0);
  header.writeUInt32LE(36 + samples.length, 4);
  header.write('WAVEfmt ', 8);
  header.writeUInt32LE(16, 16); // the length of the format's description
  header.writeUInt16LE(1, 20); // plain samples
  header.writeUInt16LE(1, 22); // one channel
  header.writeUInt32LE(rate, 24);
  header.writeUInt32LE(rate, 28); // bytes a second
  header.writeUInt16LE(1, 32); // bytes a sample
  header.writeUInt16LE(8, 34); // bits a sample
  header.write('data', 36);
  header.writeUInt32LE(samples.length, 40);
  return Buffer.concat([header, samples]);
}

export function firmwarePath(slug: string, part: string, version: string): string {
  return `firmware/${[slug, part, version].filter(Boolean).join('-')}.bin`;
}

/** Begins with its version, and is small enough that a transfer over Bluetooth takes seconds. */
function firmwareImage(version: string): Buffer {
  const seed = version.length + Number(version.replace(/\D/g, ''));
  const code = Array.from({ length: 4096 }, (_, index) => Math.floor(variation(seed + index) * 256));
  return Buffer.from([...Buffer.from(`${version}\0`), ...code.slice(version.length + 1)]);
}

function clubShape(shortTitle: string, colour: string): string {
  const shaft = `<path d="M72 8 40 70" stroke="${colour}" stroke-width="5" stroke-linecap="round"/>`;
  const heads: Record<string, string> = {
    D: '<ellipse cx="34" cy="78" rx="24" ry="15"/>',
    W: '<ellipse cx="36" cy="78" rx="19" ry="12"/>',
    H: '<ellipse cx="36" cy="78" rx="16" ry="11"/>',
    I: '<path d="M43 66 18 74q-6 12 4 16h22z"/>',
    P: '<rect x="14" y="72" width="34" height="14" rx="4"/>',
  };
  const isWedge = /^[PGSL]W$/.test(shortTitle);
  const head = isWedge ? heads.I : heads[shortTitle.slice(-1)];
  return `${shaft}<g fill="${colour}">${head}</g>`;
}

function brandShape(name: string): string {
  return `<text x="120" y="62" text-anchor="middle" font-family="Georgia, serif" font-size="34" font-weight="700" fill="#5b6b78">${name}</text>`;
}

type Look = { sky: string; hill: string; green: string };

/** A picture of each course for each way in which golfers like the app to look, and one for those who haven't said. */
const courseLooks = {
  _: { sky: '#22384d', hill: '#1f4a37', green: '#2f6d45' },
  _dark_mode: { sky: '#22384d', hill: '#1f4a37', green: '#2f6d45' },
  _light_mode: { sky: '#bfe1f5', hill: '#7fb37a', green: '#a4cf83' },
  _clasic_mode: { sky: '#e8d9b5', hill: '#76864b', green: '#9aa85f' },
} satisfies Record<string, Look>;

function courseShape(index: number, { sky, hill, green }: Look): string {
  const flag = 220 + 360 * variation(index);
  const ridge = 170 + 80 * variation(index + 50);
  return `<rect width="800" height="450" fill="${sky}"/><path d="M0 ${ridge}q200-90 400 10t400-20v280H0z" fill="${hill}"/><ellipse cx="${flag}" cy="380" rx="260" ry="56" fill="${green}"/><path d="M${flag} 380V230" stroke="#fff" stroke-width="5"/><path d="M${flag} 230l64 20-64 22z" fill="#d9453d"/>`;
}

/** What can be loaded from the server from the beginning, by path: pictures and firmware. */
export const ownFiles: ReadonlyMap<string, WorldFile> = drawFiles();
