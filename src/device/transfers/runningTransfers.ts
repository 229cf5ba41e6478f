import { createValues } from '@/core/values';

/** What a transfer reports; the screens and the platform's update display know the numbers. */
export const transferStatus = {
  failed: 0,
  done: 1,
  running: 2,
  /** Refused: a round is being played on the device … */
  inRound: 4,
  /** … the watch holds rounds that the server lacks … */
  unsyncedRounds: 5,
  /** … or its battery may not last. */
  lowBattery: 6,
} as const;

type Status = (typeof transferStatus)[keyof typeof transferStatus];

export type TransferReports = {
  /** `battery` comes with `lowBattery`, in percent. */
  status(status: Status, battery?: number): void;
  /** Comes just before a packet is written. */
  progress(packet: number, of: number): void;
};

type Kind = 'firmware' | 'course';

type Transfer = {
  kind: Kind;
  /** Which firmware or course. */
  item: unknown;
  reports: TransferReports;
  last: { status?: Status; progress?: [packet: number, of: number] };
};

/** By peripheral id. */
const transfers = createValues(() => ({ running: new Map<string, Transfer>() }));

/** Ends a transfer with another status than `failed`. */
export class TransferRefusal extends Error {
  constructor(
    readonly status: Status,
    readonly battery?: number,
  ) {
    super(`Transfer refused with status ${status}`);
  }
}

/**
 * Runs the only transfer to a device, which reports its end once; true when the image is on the device. Where the same
 * one runs already, only its reports go to the newcomer from now on.
 */
export async function runTransfer(
  peripheralId: string,
  { kind, item, reports }: Pick<Transfer, 'kind' | 'item' | 'reports'>,
  transmit: (reports: TransferReports) => Promise<void>,
): Promise<boolean> {
  const running = transfers.get('running');
  const other = running.get(peripheralId);
  if (other) {
    if (other.kind !== kind || other.item !== item) reports.status(transferStatus.failed);
    else rejoinTransfer(peripheralId, kind, reports);
    return false;
  }

  const transfer: Transfer = { kind, item, reports, last: {} };
  running.set(peripheralId, transfer);
  let end: { status: Status; battery?: number } = { status: transferStatus.done };
  try {
    await transmit({
      status(status) {
        transfer.last.status = status;
        transfer.reports.status(status);
      },
      progress(...progress) {
        transfer.last.progress = progress;
        transfer.reports.progress(...progress);
      },
    });
  } catch (error) {
    if (!(error instanceof TransferRefusal)) console.warn('A transfer failed', error);
    end = error instanceof TransferRefusal ? error : { status: transferStatus.failed };
  }
  running.delete(peripheralId);
  transfer.reports.status(end.status, end.battery);
  return end.status === transferStatus.done;
}

/**
 * For a screen that opens again: has the reports of the transfer that it left running, beginning with the latest ones.
 * False when none of the kind runs.
 */
export function rejoinTransfer(peripheralId: string, kind: Kind, reports: TransferReports): boolean {
  const transfer = transfers.get('running').get(peripheralId);
  if (transfer?.kind !== kind) return false;
  transfer.reports = reports;
  const { status, progress } = transfer.last;
  if (status !== undefined) reports.status(status);
  if (progress) reports.progress(...progress);
  return true;
}
