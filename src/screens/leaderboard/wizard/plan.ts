import dayjs from 'dayjs';
import { offeredFormats, skinsFormats } from '@/screens/leaderboard/standings/scoringFormats';
import { courseInfo, type PlannedRound } from '@/screens/leaderboard/wizard/plannedRounds';
import type { NewTournament, ScoringFormat, Tournament } from '@/store/leaderboard/records';

/** What a host says of a leaderboard beside its rounds, as it stands in the fields. */
export type Plan = {
  name: string;
  /** In the order chosen. */
  formats: readonly ScoringFormat[];
  start: Date | null;
  end: Date | null;
  players: string;
  passcode: string;
};

export const emptyPlan: Plan = { name: '', formats: ['gross'], start: null, end: null, players: '', passcode: '' };

/** Digits, the first of which isn't 0. */
export const playerNumber = (text: string) => text.replace(/\D/g, '').replace(/^0+/, '');

/** A leaderboard that the server has, to be changed. */
export function storedPlan({
  tournament_name,
  scoring_options,
  start_dt,
  end_dt,
  noOfPlayers,
  passcode,
}: Pick<Tournament, keyof NewTournament>): Plan {
  const slugs = (scoring_options ?? []).map(({ slug }) => slug);
  const skins = skinsFormats.map(({ slug }) => slug);
  return {
    name: tournament_name ?? '',
    // Both formats of skins stay, whichever of them is there.
    formats: [...new Set(slugs.flatMap((slug) => (skins.includes(slug) ? skins : slug)))].filter(isKnown),
    start: start_dt ? new Date(start_dt) : null,
    end: end_dt ? new Date(end_dt) : null,
    players: playerNumber(String(noOfPlayers ?? '')),
    passcode: (passcode ?? '').trim(),
  };
}

const labels = new Map([...offeredFormats, ...skinsFormats].map(({ slug, label }) => [slug, label]));
const isKnown = (slug: ScoringFormat) => labels.has(slug);

/** The formats after a press on one of them: a leaderboard that has "gross" keeps it. */
export function toggled(formats: readonly ScoringFormat[], pressed: ScoringFormat): readonly ScoringFormat[] {
  if (!formats.includes(pressed)) return [...formats, pressed];
  return pressed === 'gross' ? formats : formats.filter((format) => format !== pressed);
}

/** What keeps the leaderboard from being saved. */
export function complaintAboutPlan({ name, formats, start, end, players, passcode }: Plan): string | undefined {
  if (!name.trim()) return 'Please enter leaderboard name!';
  if (!formats.length) return 'Please select at least 1 leaderboard format!';
  if (!start) return 'Please select start date!';
  if (!end) return 'Please select end date!';
  if (dayjs(end).isBefore(start, 'day')) return 'End date must be greater than or equal to start date!';
  if (!players) return 'Please enter number of players!';
  if (!/^[A-Za-z0-9]*$/.test(passcode)) return 'Passcode can only contain letters, number';
  return undefined;
}

/** The leaderboard as the server takes it, once there is no complaint. */
export function newTournament(plan: Plan, rounds: readonly PlannedRound[]): NewTournament {
  return {
    tournament_name: plan.name.trim(),
    start_dt: plan.start?.toISOString() ?? '',
    end_dt: plan.end?.toISOString() ?? '',
    scoring_options: plan.formats.map((slug) => ({ label: labels.get(slug) ?? slug, slug })),
    noOfPlayers: plan.players,
    passcode: plan.passcode,
    course_info: courseInfo(rounds),
  };
}
