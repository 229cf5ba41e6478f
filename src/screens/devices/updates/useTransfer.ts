import { useCallback, useEffect, useState } from 'react';
import { showErrorAlert } from '@/core/ToastMessage';
import { useIsOpen } from '@/core/useIsOpen';
import { useLasting } from '@/core/useLasting';
import { rejoinTransfer, transferStatus } from '@/device';
import type { UpdateStep } from '@/screens/devices/updates/UpdatePage';

type Reports = { status: (status: number) => void; progress: (packet: number, of: number) => void };

/**
 * What a page shows of the transfer to a device. One that the golfer left running shows again, as if it had just been
 * started. Reports that only some transfers make go to `onRefusal`, and end in the first step.
 */
export function useTransfer(
  kind: 'firmware' | 'course',
  peripheralId: string | undefined,
  onRefusal?: (status: number) => void,
) {
  const [step, setStep] = useState<UpdateStep>('ready');
  /** Also while the page still shows nothing of it: the servers and the device are asked first. */
  const [isStarted, setIsStarted] = useState(false);
  const [percent, setPercent] = useState(0);
  const [isInRound, setIsInRound] = useState(false);
  const refuse = useLasting((status: number) => onRefusal?.(status));

  /** Whoever has left the page hears no more of it. */
  const isOpen = useIsOpen();
  const [reports] = useState<Reports>(() => ({
    status(status) {
      if (!isOpen.current) return;
      setIsStarted(status === transferStatus.running);
      if (status === transferStatus.done) setStep('done');
      else if (status === transferStatus.running) setStep('running');
      else if (status === transferStatus.inRound) setIsInRound(true);
      else if (status === transferStatus.failed) {
        showErrorAlert('Failed to update!');
        setStep('failed');
      } else {
        setStep('ready');
        refuse(status);
      }
    },
    progress(packet, of) {
      if (isOpen.current) setPercent(packet > 0 && of > 0 ? Math.trunc((packet / of) * 100) : 0);
    },
  }));

  useEffect(() => {
    if (peripheralId && rejoinTransfer(peripheralId, kind, reports)) setIsStarted(true);
  }, [peripheralId, kind, reports]);

  const start = useCallback(
    (transmit: (reports: Reports) => void) => {
      setPercent(0);
      setIsStarted(true);
      transmit(reports);
    },
    [reports],
  );
  const reset = useCallback(() => setStep('ready'), []);
  return { step, isStarted, percent, isInRound, start, reset };
}
