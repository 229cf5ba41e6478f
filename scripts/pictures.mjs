import { copyFile, readFile, writeFile } from 'node:fs/promises';
import path from 'node:path';
import { chromium } from 'playwright-core';
import { writeGif } from '../src/assets/sources/gif.mjs';
import { animations, movies, pictures } from '../src/assets/sources/pictures.mjs';
import { choosePalette, numberColors, readPng, writePng } from '../src/assets/sources/pixels.mjs';
import { findChromium, project } from './lib/install.mjs';

/**
 * Turns the artwork in src/assets/sources into the files that the app and the sandbox server use.
 * `npm run pictures` makes all of them; with a word ("npm run pictures welcome") only those whose path holds it.
 * src/assets/sources/pictures.mjs is the table of them all.
 */

/** What a photograph may weigh, in bytes. */
const HEAVIEST = 250_000;
const MOVIE = { width: 480, height: 640, frames: 56, delay: 60, rest: 1600 };

const word = process.argv[2] ?? '';
const wanted = ({ file }) => file.includes(word);

// The app shows icons of this set, whose licence asks for its text.
await copyFile(inProject('node_modules/@tabler/icons/LICENSE'), inProject('src/assets/image/LICENSE-line-icons'));
for (const { file, content } of animations.filter(wanted)) await save(file, `${JSON.stringify(content)}\n`);

const browser = await chromium.launch({ executablePath: findChromium() ?? undefined, args: ['--no-sandbox'] });
try {
  const page = await browser.newPage();
  await page.setContent(`<style>${await fonts()}body{margin:0}svg{display:block;width:100vw;height:100vh}</style>`);
  for (const picture of pictures.filter(wanted)) {
    await save(picture.file, await (picture.file.endsWith('.png') ? drawing : photograph)(page, picture));
  }
  for (const movie of movies.filter(wanted)) await save(movie.file, await moving(page, movie.draw));
} finally {
  await browser.close();
}

function inProject(file) {
  return path.join(project, file);
}

/** The app's own font, for figures on screens and cards. */
async function fonts() {
  const rules = ['300Light', '700Bold', '900Black'].map(async (name) => {
    const font = await readFile(
      inProject(`node_modules/@expo-google-fonts/roboto/${name}/Roboto_${name}.ttf`),
      'base64',
    );
    return `@font-face{font-family:Roboto;font-weight:${name.slice(0, 3)};src:url(data:font/ttf;base64,${font})}`;
  });
  return (await Promise.all(rules)).join('');
}

async function show(page, svg, width) {
  const [, , across, down] = svg
    .match(/viewBox="([^"]*)"/)[1]
    .split(/\s+/)
    .map(Number);
  await page.setViewportSize({ width, height: Math.round((width * down) / across) });
  await page.evaluate(async (drawn) => {
    document.body.innerHTML = drawn;
    await document.fonts.ready;
  }, svg);
}

/** A PNG file with as few colours as the drawing needs; a flat shape has one, in sixteen strengths. */
async function drawing(page, { svg, width, isFlat }) {
  await show(page, svg, width);
  const pixels = readPng(await page.screenshot({ omitBackground: true }));
  const palette = choosePalette(pixels.data, isFlat ? 16 : 256);
  return writePng({ ...pixels, palette, indexes: numberColors(pixels, palette, isFlat ? 0 : 0.75) });
}

async function photograph(page, { svg, width }) {
  await show(page, svg, width);
  let quality = 90;
  let result = await page.screenshot({ type: 'jpeg', quality });
  while (result.length > HEAVIEST && quality > 30) {
    quality -= 3;
    result = await page.screenshot({ type: 'jpeg', quality });
  }
  return result;
}

async function moving(page, draw) {
  const frames = [];
  for (let frame = 0; frame < MOVIE.frames; frame++) {
    await show(page, draw(frame / (MOVIE.frames - 1)), MOVIE.width);
    frames.push(readPng(await page.screenshot()));
  }
  return writeGif(frames, MOVIE);
}

async function save(file, content) {
  await writeFile(inProject(file), content);
  console.log(`${file} (${Math.ceil(content.length / 1000)} kB)`);
}
