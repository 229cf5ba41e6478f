import { readFile, writeFile } from 'node:fs/promises';
import path from 'node:path';
import { pathToFileURL } from 'node:url';
import { chromium } from 'playwright-core';
import { findChromium, project } from './lib/install.mjs';

/**
 * Turns the artwork in src/assets/sources into the files that the app and the sandbox server use.
 * `npm run pictures` makes all of them; with a word ("npm run pictures welcome") only those whose path holds it.
 * A source is an SVG file, or a module that exports one as text; an animation is a module that exports the Lottie file.
 */
const image = (name) => `src/assets/image/${name}`;
const welcome = (name) => `sandbox/server/pictures/${name}`;

// One file serves all screens, as sharp as the densest phone shows it: the browser knows no @2x and @3x files.
const pictures = [
  { file: image('cross.png'), source: 'logo.svg', width: 240, height: 240, color: '#ffffff' },
  { file: image('logo_black.png'), source: 'logo.svg', width: 240, height: 240, color: '#0d0d0d' },
  { file: welcome('welcome-1.jpg'), source: 'welcome-1.mjs', width: 1170, height: 2100 },
  { file: welcome('welcome-2.jpg'), source: 'welcome-2.mjs', width: 1170, height: 2100 },
  { file: welcome('welcome-3.jpg'), source: 'welcome-3.mjs', width: 1170, height: 2100 },
];
const animations = [{ file: image('splash.json'), source: 'splash.mjs' }];

/** What a photograph may weigh, in bytes. */
const HEAVIEST = 250_000;

const word = process.argv[2] ?? '';
const wanted = ({ file }) => file.includes(word);

for (const { file, source } of animations.filter(wanted)) {
  await save(file, `${JSON.stringify(await read(source))}\n`);
}

const browser = await chromium.launch({ executablePath: findChromium() ?? undefined, args: ['--no-sandbox'] });
try {
  for (const picture of pictures.filter(wanted)) await save(picture.file, await draw(picture));
} finally {
  await browser.close();
}

async function read(source) {
  const file = path.join(project, 'src/assets/sources', source);
  return source.endsWith('.svg') ? readFile(file, 'utf8') : (await import(pathToFileURL(file))).default;
}

async function draw({ file, source, width, height, color }) {
  const page = await browser.newPage({ viewport: { width, height } });
  await page.setContent(
    `<style>body{margin:0;color:${color}} svg{display:block;width:100vw;height:100vh}</style>${await read(source)}`,
  );
  const shot = (options) => page.screenshot({ omitBackground: true, ...options });
  let result = await shot(file.endsWith('.png') ? {} : { type: 'jpeg', quality: 90 });
  for (let quality = 87; result.length > HEAVIEST && quality > 30; quality -= 3) {
    result = await shot({ type: 'jpeg', quality });
  }
  await page.close();
  return result;
}

async function save(file, content) {
  await writeFile(path.join(project, file), content);
  console.log(`${file} (${Math.ceil(content.length / 1000)} kB)`);
}
