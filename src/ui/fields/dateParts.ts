export type DatePart = 'year' | 'month' | 'day' | 'hour' | 'minute';
export type DateBounds = { min?: Date; max?: Date };

/** The largest first. Months are counted from 0, as dates do. */
const parts: readonly DatePart[] = ['year', 'month', 'day', 'hour', 'minute'];

const FIRST_YEAR = 1900;
const LAST_YEAR = 2100;

export function readPart(date: Date, part: DatePart): number {
  return {
    year: date.getFullYear(),
    month: date.getMonth(),
    day: date.getDate(),
    hour: date.getHours(),
    minute: date.getMinutes(),
  }[part];
}

/** The first and the last value that a part can take while the larger parts stay as they are. */
export function rangeOfPart(date: Date, part: DatePart, { min, max }: DateBounds): [first: number, last: number] {
  const larger = parts.slice(0, parts.indexOf(part));
  const isAt = (bound: Date | undefined): bound is Date =>
    bound !== undefined && larger.every((other) => readPart(bound, other) === readPart(date, other));
  const [first, last] = {
    year: [FIRST_YEAR, LAST_YEAR],
    month: [0, 11],
    day: [1, daysIn(date.getFullYear(), date.getMonth())],
    hour: [0, 23],
    minute: [0, 59],
  }[part] as [number, number];
  return [isAt(min) ? readPart(min, part) : first, isAt(max) ? readPart(max, part) : last];
}

/** The date with one part changed: in a shorter month its last day, and never beyond the bounds. */
export function withPart(date: Date, part: DatePart, value: number, bounds: DateBounds): Date {
  const [year, month, day, hour, minute] = parts.map((other) => (other === part ? value : readPart(date, other))) as [
    number,
    number,
    number,
    number,
    number,
  ];
  const changed = new Date(date);
  changed.setFullYear(year, month, Math.min(day, daysIn(year, month)));
  changed.setHours(hour, minute);
  return withinBounds(changed, bounds);
}

export function withinBounds(date: Date, { min, max }: DateBounds): Date {
  if (min && date < min) return min;
  return max && date > max ? max : date;
}

function daysIn(year: number, month: number): number {
  // The day before the first one of the next month.
  return new Date(year, month + 1, 0).getDate();
}
