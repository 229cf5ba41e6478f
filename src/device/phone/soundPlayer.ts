import { AppConfig } from '@/core/AppConfig';
import { sleep } from '@/core/sleep';
import { deviceState } from '@/device/deviceState';
import { translate } from '@/i18n/Localization';
import { sound } from '@/native/sound';

const BETWEEN_PLAYS = 500;

/** Counts what was started or stopped, so that only the latest start goes on. */
let turn = 0;

/** Plays a sound file `times` times, once at least. With `showStatus` the screens see in `playerStatus` that it plays. */
export async function playMusic(address: string, times = 0, showStatus = false): Promise<void> {
  stopMusic();
  if (!address) return;
  const mine = turn;
  deviceState.set('playerStatus', showStatus);
  for (let played = 0; played < Math.max(times, 1); played++) {
    const finished = await sound.play(address).catch(() => false);
    if (!finished || mine !== turn) break;
    await sleep(BETWEEN_PLAYS);
    if (mine !== turn) return;
  }
  if (mine === turn) deviceState.set('playerStatus', false);
}

export function stopMusic(): void {
  turn++;
  sound.stop();
  deviceState.set('playerStatus', false);
}

type CelebrationSound = { text: string; value: number; link: string };

/** What a Lumora GO can play when its button is pressed. */
export function getCelebrationsType(): CelebrationSound[] {
  const files = [
    ['golf clap', 'claps'],
    ['cheering', 'cheer'],
    ['bombs', 'bombs'],
  ] as const;
  return files.map(([text, file], value) => ({
    text: translate(text),
    value,
    link: `${AppConfig.IMAGE_URL}corvane-app/${file}.mp3`,
  }));
}

export function playCelebration(number: unknown): void {
  const celebration = getCelebrationsType().find(({ value }) => value === number);
  if (celebration) playMusic(celebration.link);
}
