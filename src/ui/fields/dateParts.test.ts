/*
 * Tables check which values a date part may take and what becomes of a date when one part is
 * changed. The same two bounds serve both.
 */
import { type DatePart, rangeOfPart, withPart } from '@/ui/fields/dateParts';

/**
 * Months count from 0, so the bounds run from 23 November 2026, 14:30, to 10 February 2028, 9:15.
 */
const min = new Date(2026, 10, 23, 14, 30);
const max = new Date(2028, 1, 10, 9, 15);

// A bound narrows a part only where all larger parts equal its own: days run to 31 in January
// 2028, but to 10 in February 2028.
test.each<[DatePart, Date, number, number]>([
  ['year', new Date(2027, 5, 1), 2026, 2028],
  ['month', new Date(2026, 11, 1), 10, 11],
  ['month', new Date(2027, 5, 1), 0, 11],
  ['month', new Date(2028, 0, 1), 0, 1],
  ['day', new Date(2026, 10, 30), 23, 30],
  ['day', new Date(2028, 0, 1), 1, 31],
  ['day', new Date(2028, 1, 1), 1, 10],
  ['hour', new Date(2026, 10, 23, 20), 14, 23],
  ['minute', new Date(2028, 1, 10, 9), 0, 15],
])('the %s of %s goes from %d to %d', (part, date, first, last) => {
  expect(rangeOfPart(date, part, { min, max })).toEqual([first, last]);
});

test.each<[string, Date, DatePart, number, Date]>([
  ['a shorter month has its last day', new Date(2027, 0, 31, 8), 'month', 1, new Date(2027, 1, 28, 8)],
  ['so has 29 February in another year', new Date(2028, 1, 29), 'year', 2027, new Date(2027, 1, 28)],
  ['what lies before the first date becomes it', new Date(2027, 2, 5), 'year', 2026, min],
  ['what lies after the last date becomes it', new Date(2027, 2, 5), 'year', 2028, max],
])('%s', (_, date, part, value, changed) => {
  // Only the row that moves 29 February to 2027 goes without bounds.
  const bounds = part === 'year' && value === 2027 ? {} : { min, max };
  expect(withPart(date, part, value, bounds)).toEqual(changed);
});
