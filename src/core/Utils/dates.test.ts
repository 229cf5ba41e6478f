/*
 * Calls the date helpers by name while the clock stands still at `now`, since several of them
 * compare a moment with the present. `now` is built in local time, in which the helpers also
 * format.
 */
import * as Utils from '@/core/Utils';

const now = new Date(2026, 2, 5, 9, 30);
const before = (hours: number, minutes = 0) => new Date(now.getTime() - (hours * 60 + minutes) * 60_000);

beforeEach(() => jest.useFakeTimers({ now }));
afterEach(() => jest.useRealTimers());

// `messageTime` counts whole hours, so 23 hours 59 minutes ago still shows a time; `dayName` goes
// by calendar days, so 10 hours before 09:30 is already yesterday.
test.each([
  ['formatDate', [now.toISOString(), 'DD MMM YYYY'], '05 Mar 2026'],
  ['formatDate', ['2026-03-05', 'MM/DD'], '03/05'],
  ['formatDate', [undefined, 'MM/DD'], ''],
  ['formatDate', ['soon', 'MM/DD'], ''],
  ['timeAgo', [before(2)], '2 hours ago'],
  ['timeAgo', [before(-1)], 'a few seconds ago'],
  ['timeAgo', [''], ''],
  ['messageTime', [before(0, 25)], '09:05 am'],
  ['messageTime', [before(23, 59)], '09:31 am'],
  ['messageTime', [before(24)], 'Yesterday'],
  ['messageTime', [before(47, 59)], 'Yesterday'],
  ['messageTime', [before(48)], '03/03/2026'],
  ['messageTime', [undefined], ''],
  ['dayName', [before(9)], 'Today'],
  ['dayName', [before(10)], 'Yesterday'],
  ['dayName', [before(48)], 'Mar 3, 2026'],
  ['dateSpan', ['2026-03-05', '2026-03-07'], ['5-7 MAR']],
  ['dateSpan', ['2026-02-28', '2026-03-02'], ['28 FEB', 'TO 2 MAR']],
  ['dateSpan', ['2026-02-28', undefined], []],
  ['dateSpanInLine', ['2026-03-05T08:00', '2026-03-05T20:00'], '5 MAR'],
  ['dateSpanInLine', ['2026-02-28', '2026-03-02'], '28 FEB TO 2 MAR'],
  ['dateSpanInLine', [undefined, undefined], ''],
] as [string, unknown[], unknown][])('%s of %j is %j', (name, parameters, expected) => {
  // A name that isn't exported gives undefined, which no row expects, so its row fails.
  const { [name]: dateFunction } = Utils as unknown as Record<string, (...parameters: unknown[]) => unknown>;
  expect(dateFunction?.(...parameters)).toEqual(expected);
});
