import { useCallback, useEffect, useRef, useState } from 'react';
import { whenConnected } from '@/core/connectionrequest';
import { within } from '@/core/sleep';
import { showErrorAlert } from '@/core/ToastMessage';
import { BLEController, findPausedRound, holdOtherRounds, resumeRound } from '@/device';
import { translate } from '@/i18n/Localization';
import type { PausedRound } from '@/native/roundStore/types';
import { endPausedRound } from '@/screens/home/round/endPausedRound';
import type { PostRoundRecord } from '@/screens/home/round/PostRoundRecord';

/** How long the golf view takes to leave its round in the store, in milliseconds. */
const STORED = 300;
/** How long an end may take, in milliseconds. After a shorter time a second one could bring the round twice. */
const PATIENCE = 5 * 60_000;

/** The round that lies paused on the phone, and what the golfer can do with it. */
export function usePausedRound(onEnded: (round: PostRoundRecord) => void) {
  const [paused, setPaused] = useState<PausedRound | null>(null);
  const [isEnding, setIsEnding] = useState(false);
  /** Only what the last look finds counts. */
  const looks = useRef(0);
  const isBusy = useRef(false);
  const tell = useRef(onEnded);
  useEffect(() => {
    tell.current = onEnded;
  });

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
      if (mine === looks.current && !isBusy.current) setPaused(round);
    }, STORED);
  }, []);

  /** A second press waits for nothing: the first one is under way. */
  const alone = useCallback(async (act: () => Promise<void>) => {
    if (isBusy.current) return;
    isBusy.current = true;
    await act().catch(() => undefined);
    isBusy.current = false;
  }, []);

  const resume = useCallback(
    () =>
      alone(async () => {
        const round = await findPausedRound();
        if (round) resumeRound(round);
        else forget();
      }),
    [alone, forget],
  );

  const end = useCallback(
    () =>
      alone(() =>
        whenConnected(async () => {
          setIsEnding(true);
          const ended = within(PATIENCE, endPausedRound()).catch(() => null);
          holdOtherRounds(ended);
          const round = await ended;
          setIsEnding(false);
          if (round) {
            forget();
            tell.current(round);
          } else {
            showErrorAlert(translate('Something went wrong'));
            // Most likely it lies in the store still.
            look();
          }
        }),
      ),
    [alone, forget, look],
  );

  return { paused, isEnding, look, forget, resume, end };
}
