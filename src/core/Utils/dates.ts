import dayjs from 'dayjs';
import relativeTime from 'dayjs/plugin/relativeTime';

dayjs.extend(relativeTime);

/** As servers send them, or as the phone has them. */
type Moment = string | number | Date | null | undefined;

// dayjs takes what is missing for now.
const read = (moment: Moment) => dayjs(moment ?? null);

/** A moment on the phone's own clock, in the letters of dayjs ("DD MMM YYYY"); "" for what is no date. */
export function formatDate(moment: Moment, pattern: string): string {
  const date = read(moment);
  return date.isValid() ? date.format(pattern) : '';
}

/** How long ago something was: "2 hours ago". */
export function timeAgo(moment: Moment): string {
  const date = read(moment);
  if (!date.isValid()) return '';
  // The server's clock may be ahead of the phone's.
  return date.isAfter(dayjs()) ? dayjs().fromNow() : date.fromNow();
}

/** When the last message of a chat came: its time, "Yesterday", or its date from two days on. */
export function messageTime(moment: Moment): string {
  const hours = dayjs().diff(read(moment), 'hour');
  if (hours >= 48) return formatDate(moment, 'DD/MM/YYYY');
  return hours >= 24 ? 'Yesterday' : formatDate(moment, 'hh:mm a');
}

/** The day on which messages were written: "Today", "Yesterday" or "Mar 5, 2026". */
export function dayName(moment: Moment): string {
  const date = read(moment);
  if (date.isSame(dayjs(), 'day')) return 'Today';
  return date.isSame(dayjs().subtract(1, 'day'), 'day') ? 'Yesterday' : formatDate(moment, 'MMM D, YYYY');
}

/** The days of a leaderboard in one or two lines: "5-7 MAR", or "28 FEB" and "TO 2 MAR". */
export function dateSpan(start: Moment, end: Moment): string[] {
  const [first, last] = [read(start), read(end)];
  if (!first.isValid() || !last.isValid()) return [];
  const lastDay = last.format('D MMM').toUpperCase();
  if (first.month() === last.month()) return [`${first.date()}-${lastDay}`];
  return [first.format('D MMM').toUpperCase(), `TO ${lastDay}`];
}

/** The same in one line, where a single day stands alone: "5 MAR". */
export function dateSpanInLine(start: Moment, end: Moment): string {
  const isOneDay = read(start).isSame(read(end), 'day');
  return isOneDay ? formatDate(start, 'D MMM').toUpperCase() : dateSpan(start, end).join(' ');
}
