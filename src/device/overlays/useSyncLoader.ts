import { useEffect, useState } from 'react';
import { liveEntries } from '@/device/deviceList';
import { type SyncLoader, useDeviceValue } from '@/device/deviceState';
import { isReadingHistory } from '@/device/storedRounds/history';

/** In milliseconds. */
const BETWEEN_LOOKS = 500;

/** What shows of the syncs: they are one for the golfer, which has ended once the rounds of the last device are here. */
export function useSyncLoader(): SyncLoader {
  const latest = useDeviceValue('syncLoader');
  const [shown, setShown] = useState(latest);

  useEffect(() => {
    const show = () => {
      if (latest.done && liveEntries().some(isReadingHistory)) return;
      clearInterval(timer);
      setShown(latest);
    };
    const timer = setInterval(show, BETWEEN_LOOKS);
    show();
    return () => clearInterval(timer);
  }, [latest]);

  return shown;
}
