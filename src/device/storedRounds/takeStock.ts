import { bytesToBase64 } from '@/core/base64';
import type { DownloadedHistory } from '@/device/deviceState';
import { pairRecords } from '@/device/storedRounds/pairRecords';
import { readScoreOccasion, SCORE_RECORD_LENGTH } from '@/device/storedRounds/scoreRecord';
import { readShotOccasion, shotRecordLengths } from '@/device/storedRounds/shotRecord';
import { crc32 } from '@/device/transfers/crc32';

/** What the app remembers of a device's earlier downloads, all by the records' ids. */
export type EarlierDownloads = {
  /** The rounds that the server has. */
  uploaded: ReadonlySet<string>;
  /** `newest` when the device was last told to delete everything; it may have deleted scores, shots, both or neither. */
  deleted?: readonly string[];
  /** `unpaired` of the last download. */
  unpaired?: readonly string[];
};

type Stock = {
  /** The rounds to bring to the server now. */
  rounds: { id: string; scores: DataView; shots?: DataView }[];
  /** Whether these and the uploaded ones are all that the device holds. */
  areAll: boolean;
  /** The last scores and the last shots. */
  newest: readonly string[];
  /** Scores that came without shots, and shots that came without scores. */
  unpaired: readonly string[];
};

/**
 * Finds out what a download has brought. What it lacks may have got lost on the way; what the next one lacks too isn't on
 * the device.
 */
export function takeStock(
  { model, scoreBytes, shotBytes }: Pick<DownloadedHistory, 'model' | 'scoreBytes' | 'shotBytes'>,
  { uploaded, deleted = [], unpaired = [] }: EarlierDownloads,
): Stock {
  const shotLength = shotRecordLengths[model];
  if (scoreBytes.length % SCORE_RECORD_LENGTH || shotBytes.length % shotLength) {
    // A frame was lost: rounds would get the bytes of others.
    return { rounds: [], areAll: false, newest: [], unpaired };
  }
  const allScores = split(scoreBytes, SCORE_RECORD_LENGTH).map((record) => {
    return { id: idOfScores(record), record, ...readScoreOccasion(record) };
  });
  const allShots = split(shotBytes, shotLength).map((record, at) => {
    const occasion = readShotOccasion(model, record);
    return { id: `${occasion.courseNumber}@${occasion.time || at}`, record, ...occasion };
  });
  const scores = storedSince(deleted, allScores);
  const shots = storedSince(deleted, allShots);
  const shotsOf = pairRecords(scores, shots);
  const paired = new Set(shotsOf.values());
  const scoreless = shots.filter((record) => !paired.has(record));
  const missing = scores.filter(({ id }) => !uploaded.has(id));

  const lackedBefore = ({ id }: { id: string }) => unpaired.includes(id);
  const hasLostScores = !scoreless.every(lackedBefore);
  const ready = hasLostScores ? [] : missing.filter((score) => shotsOf.has(score) || lackedBefore(score));

  // Shots stay behind when only their scores were deleted, or when their round was sent without them.
  const unmatched = allScores.filter((score) => !shotsOf.has(score));
  const late = new Set(pairRecords(unmatched, scoreless).values());
  const isLeftOver = (record: (typeof shots)[number]) =>
    late.has(record) || !allScores.some(({ time }) => record.time >= time);
  const arrived = new Set([...allScores, ...allShots].map(({ id }) => id));
  return {
    rounds: ready.map((score) => ({ id: score.id, scores: score.record, shots: shotsOf.get(score)?.record })),
    areAll:
      !hasLostScores &&
      ready.length === missing.length &&
      scoreless.every(isLeftOver) &&
      unpaired.every((id) => arrived.has(id)),
    newest: [allScores, allShots.filter(({ time }) => time)].flatMap((records) => records.at(-1)?.id ?? []),
    unpaired: [...missing.filter((score) => !shotsOf.has(score)), ...scoreless].map(({ id }) => id),
  };
}

function split(bytes: readonly number[], length: number): DataView[] {
  const { buffer } = Uint8Array.from(bytes);
  return Array.from({ length: bytes.length / length }, (_, at) => new DataView(buffer, length * at, length));
}

/** Devices number no rounds, and one without a satellite knows no time: the scores themselves tell rounds apart. */
function idOfScores({ buffer, byteOffset, byteLength }: DataView): string {
  const bytes = new Uint8Array(buffer, byteOffset, byteLength);
  return bytesToBase64(bytes.subarray(0, 8)) + crc32(bytes).toString(36);
}

/** What came before the last deletion is on the server. */
function storedSince<Each extends { id: string }>(deleted: readonly string[], records: readonly Each[]): Each[] {
  return records.slice(records.findIndex(({ id }) => deleted.includes(id)) + 1);
}
