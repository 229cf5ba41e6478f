import { useEffect } from 'react';
import { run } from '@/core/run';
import { useLasting } from '@/core/useLasting';
import { deviceOperations } from '@/device';
import { appState } from '@/native/appState';

/** A golfer who was away for no longer, in milliseconds, finds all as it was. */
const GLANCE = 1500;

/** Calls back each time the golfer comes back to the app, as long as the home page is there, below others too. */
export function useReturnToApp(onReturn: () => void): void {
  const tell = useLasting(onReturn);

  useEffect(() => {
    let stop = () => {};
    deviceOperations.assignEventAppstate(() => {
      stop = appState.onChange((state) => {
        if (state !== 'active') return;
        const since = Date.now() - run.get('cameBackAt');
        run.set('cameBackAt', Date.now());
        if (since > GLANCE) tell();
      });
      return { remove: stop };
    });
    return () => stop();
  }, [tell]);
}
