import { type AudioPlayer, createAudioPlayer, setAudioModeAsync } from 'expo-audio';
import type { Sound } from './types';

// The phone is muted and in a pocket, and its speaker may be playing the golfer's music.
setAudioModeAsync({ playsInSilentMode: true, shouldPlayInBackground: true, interruptionMode: 'duckOthers' }).catch(
  () => undefined,
);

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
        stopListening();
        resolve(!error);
      });
      if (address !== loaded) player.replace({ uri: address });
      else player.seekTo(0);
      loaded = address;
      player.play();
    }),
  stop() {
    // Only while a sound plays: after a pause, an iPhone ends its sound output, which the next sound may be waiting for.
    if (listening) player?.pause();
    stopListening();
  },
};

function stopListening(): void {
  listening?.remove();
  listening = undefined;
}
