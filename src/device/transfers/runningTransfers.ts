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

export type TransferReports = {
  /** `battery` comes with `lowBattery`, in percent. */
  status(status: number, battery?: number): void;
  /** Comes just before a packet is written. */
  progress(packet: number, of: number): void;
};

type Kind = 'firmware' | 'course';

type Transfer = {
  kind: Kind;
  /** Which firmware or course. */
  item: unknown;
  /** The platform's updater does it, with codes of its own for the states, and has the device to itself meanwhile. */
  byUpdater?: { done: number };
  reports: TransferReports;
  last: { status?: number; progress?: [packet: number, of: number] };
};

const transfers = createValues(() => ({
  /** By peripheral id: the running one, then the courses that wait for it. */
  underWay: new Map<string, readonly Transfer[]>(),
  /** By peripheral id: resolves when the last one has left the device free. */
  turns: new Map<string, Promise<void>>(),
}));

const transfersTo = (peripheralId: string) => transfers.get('underWay').get(peripheralId) ?? [];

/** Ends a transfer with another status than `failed`. */
export class TransferRefusal extends Error {
  constructor(
    readonly status: number,
    readonly battery?: number,
  ) {
    super(`Transfer refused with status ${status}`);
  }
}

/**
 * Runs the only transfer to a device, which reports its end once; `whenDone` follows when the image is on the device. A
 * course waits for another one; firmware, after which the device restarts, neither waits nor is waited for. Where the
 * same one is under way already, only its reports go to the newcomer from now on.
 */
export async function runTransfer(
  peripheralId: string,
  { kind, item, byUpdater, reports }: Omit<Transfer, 'last'>,
  transmit: (reports: TransferReports) => Promise<void>,
  whenDone: () => Promise<void> | void,
): Promise<void> {
  const underWay = transfers.get('underWay');
  const turns = transfers.get('turns');
  const others = transfersTo(peripheralId);
  const same = others.find((other) => other.kind === kind && other.item === item);
  if (same) return report(same, reports);
  if (others.length && (kind === 'firmware' || others.some((other) => other.kind === 'firmware'))) {
    return reports.status(transferStatus.failed);
  }

  const transfer: Transfer = { kind, item, byUpdater, reports, last: {} };
  const passOn: TransferReports = {
    status(status) {
      transfer.last.status = status;
      transfer.reports.status(status);
    },
    progress(...progress) {
      transfer.last.progress = progress;
      transfer.reports.progress(...progress);
    },
  };
  underWay.set(peripheralId, [...others, transfer]);
  if (others.length) passOn.status(transferStatus.running);
  const done = byUpdater?.done ?? transferStatus.done;
  const before = turns.get(peripheralId);
  const turn = (async () => {
    await before;
    const end = await endOf(transmit(passOn), done);
    underWay.set(
      peripheralId,
      transfersTo(peripheralId).filter((other) => other !== transfer),
    );
    transfer.reports.status(end.status, end.battery);
    if (end.status === done) await whenDone();
  })();
  turns.set(
    peripheralId,
    turn.catch(() => undefined),
  );
  return turn;
}

async function endOf(transmission: Promise<void>, done: number): Promise<{ status: number; battery?: number }> {
  try {
    await transmission;
    return { status: done };
  } catch (error) {
    if (error instanceof TransferRefusal) return error;
    console.warn('A transfer failed', error);
    return { status: transferStatus.failed };
  }
}

/**
 * For a screen that opens again: has the reports of the transfer that it left running, beginning with the latest ones.
 * False when none of the kind runs.
 */
export function rejoinTransfer(peripheralId: string, kind: Kind, reports: TransferReports): boolean {
  const transfer = transfersTo(peripheralId).find((other) => other.kind === kind);
  if (transfer) report(transfer, reports);
  return !!transfer;
}

export const isBeingUpdated = (peripheralId: string): boolean => transfersTo(peripheralId).length > 0;

/** Whether the platform's updater has a device to itself: the app neither links it nor writes to it. */
export const isWithUpdater = (peripheralId: string): boolean =>
  transfersTo(peripheralId).some(({ byUpdater }) => byUpdater);

function report(transfer: Transfer, reports: TransferReports): void {
  transfer.reports = reports;
  const { status, progress } = transfer.last;
  if (status !== undefined) reports.status(status);
  if (progress) reports.progress(...progress);
}
