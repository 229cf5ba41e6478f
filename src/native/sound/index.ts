import { type AudioPlayer, createAudioPlayer } from 'expo-audio';
import type { Sound } from './types';

let player: AudioPlayer | undefined;
let loaded = '';
let listening: { remove(): void } | undefined;

export const sound: Sound = {
  play: (address) =>
    new Promise((resolve) => {
      sound.stop();
      player ??= createAudioPlayer(null);
      listening = player.addListener('playbackStatusUpdate', ({ didJustFinish, error }) => {
        if (!didJustFinish && !error) return;
        if (error) loaded = '';
        listening?.remove();
        resolve(!error);
      });
      if (address !== loaded) player.replace({ uri: address });
      else player.seekTo(0);
      loaded = address;
      player.play();
    }),
  stop() {
    listening?.remove();
    player?.pause();
  },
};
