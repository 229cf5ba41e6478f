import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';
import { whenConnected } from '@/core/connectionrequest';
import { showErrorAlert } from '@/core/ToastMessage';
import { useLasting } from '@/core/useLasting';
import {
  BLEController,
  type EndedRound,
  endPausedRound,
  findPausedRound,
  resumeRound,
  useIsRoundEnding,
} from '@/device';
import { translate } from '@/i18n/Localization';
import type { PausedRound } from '@/native/roundStore/types';

/** How long the golf view takes to leave its round in the store, in milliseconds. */
const STORED = 300;

/**
 * The round that lies paused on the phone, and what the golfer can do with it. `onEnded` waits for the home to be in
 * front: an end may take minutes.
 */
export function usePausedRound(onEnded: (round: EndedRound) => void) {
  const [paused, setPaused] = useState<PausedRound | null>(null);
  const [ended, setEnded] = useState<EndedRound | null>(null);
  const isEnding = useIsRoundEnding();
  /** Only what the last look finds counts. */
  const looks = useRef(0);
  const isBusy = useRef(false);
  const tell = useLasting(onEnded);

  useFocusEffect(
    useCallback(() => {
      if (!ended) return;
      setEnded(null);
      tell(ended);
    }, [ended, tell]),
  );

  /** There is none any more. */
  const forget = useCallback(() => {
    looks.current += 1;
    setPaused(null);
  }, []);

  const look = useCallback(() => {
    BLEController.resetContext();
    const mine = ++looks.current;
    setTimeout(async () => {
      const round = await findPausedRound().catch(() => null);
      if (mine === looks.current) setPaused(round);
    }, STORED);
  }, []);

  /** A second press waits for nothing: the first one is under way. */
  async function alone(act: () => Promise<unknown>): Promise<void> {
    if (isBusy.current) return;
    isBusy.current = true;
    await act().catch(() => undefined);
    isBusy.current = false;
  }

  const resume = () =>
    alone(async () => {
      const round = await findPausedRound();
      if (round) resumeRound(round);
      else forget();
    });

  const end = () =>
    alone(() =>
      whenConnected(async () => {
        const round = await endPausedRound();
        if (round) {
          forget();
          setEnded(round);
        } else {
          showErrorAlert(translate('Something went wrong'));
          // Most likely it lies in the store still.
          look();
        }
      }),
    );

  return { paused: isEnding ? null : paused, look, forget, resume, end };
}
