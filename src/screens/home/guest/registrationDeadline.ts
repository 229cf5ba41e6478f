import dayjs from 'dayjs';

/** The days that a guest has to register the account, counted from the one on which it was made. */
const DAYS = 6;

/** How long a guest may still wait: "6 days", "1 day", "today". */
export function registrationDeadline(createdAt: string | undefined): string {
  const left = DAYS - dayjs().diff(dayjs(createdAt ?? null).startOf('day'), 'day');
  // An account without a date counts as an old one.
  if (!(left > 0)) return 'today';
  return `${left} ${left === 1 ? 'day' : 'days'}`;
}
