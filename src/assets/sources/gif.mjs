import gifenc from 'gifenc';
import { choosePalette, numberColors } from './pixels.mjs';

const { GIFEncoder } = gifenc;
const COLORS = 127;

/** An endless GIF of these pictures, each shown for `delay` milliseconds, the last one for `rest` longer. */
export function writeGif(frames, { delay, rest }) {
  const samples = frames.filter((_, index) => index % 8 === 0 || index === frames.length - 1);
  const palette = choosePalette(Buffer.concat(samples.map(({ data }) => data)), COLORS);
  const unchanged = palette.length;
  const colors = [...palette.map((color) => color.slice(0, 3)), [0, 0, 0]];
  const gif = GIFEncoder();
  let before;
  frames.forEach((frame, number) => {
    const indexes = numberColors(frame, palette);
    // Long runs of "as before" take next to no room.
    const changes = before ? indexes.map((index, at) => (index === before[at] ? unchanged : index)) : indexes;
    gif.writeFrame(changes, frame.width, frame.height, {
      palette: number === 0 ? colors : undefined,
      transparent: number > 0,
      transparentIndex: unchanged,
      delay: delay + (number === frames.length - 1 ? rest : 0),
      dispose: 1,
      repeat: 0,
    });
    before = indexes;
  });
  gif.finish();
  return Buffer.from(gif.bytes());
}
