import type { Phrase } from '@/i18n/Localization';
import type { ProblemEntry, ProblemReport } from '@/store/master/records';

/** The entries right below a problem, or the categories. */
export function partsOf(parent: string | null | undefined, problems: readonly ProblemEntry[] = []): ProblemEntry[] {
  return problems.filter(({ parent_problemId }) => (parent_problemId ?? null) === parent);
}

/** What the form of a category asks for. */
export function categoryKind(slug = '') {
  const kind = slug.toLowerCase();
  return { ofDevice: kind.includes('device'), ofCourse: kind.includes('distance_problems') };
}

/** A category's first and second list, and what the golfer has chosen of them. */
type Choice = { list: readonly ProblemEntry[]; chosen: string | undefined };

type Draft = {
  category: { id: string; slug?: string };
  first: Choice;
  second: Choice;
  courseName: string;
  problem: string;
};

/** What keeps a report from being sent. */
export function complaintAboutReport({ category, first, second, courseName, problem }: Draft): Phrase | undefined {
  const { ofDevice, ofCourse } = categoryKind(category.slug);
  if (first.list.length > 0 && !first.chosen) return ofDevice ? 'please select device' : 'please select problem type';
  if (second.list.length > 0 && !second.chosen) return 'please select problem type';
  if (ofCourse && courseName === '') return 'please enter the course name';
  const hasOneList = first.list.length > 0 && second.list.length === 0;
  return (hasOneList ? problem.trim() : problem) === '' ? 'please write your problem' : undefined;
}

/** It is about the last entry chosen, else about the category itself. */
export function reportOf({ category, first, second, courseName, problem }: Draft): ProblemReport {
  return {
    problemId: second.chosen ?? first.chosen ?? category.id,
    problem,
    ...(categoryKind(category.slug).ofCourse && { courseName }),
  };
}

/** What the golfer had chosen in a category's lists for a report. */
export function choicesOf(
  report: ProblemReport | undefined,
  category: string,
  problems: readonly ProblemEntry[] = [],
): [first?: string, second?: string] {
  if (!report || report.problemId === category) return [];
  const parent = problems.find(({ _id }) => _id === report.problemId)?.parent_problemId;
  return parent && parent !== category ? [parent, report.problemId] : [report.problemId];
}
