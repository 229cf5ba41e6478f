/** A golfer's names as typed, under the keys that requests have them under. */
export type Names = { first_name: string; last_name: string };

export const noNames: Names = { first_name: '', last_name: '' };

export function trimmedNames({ first_name, last_name }: Names): Names {
  return { first_name: first_name.trim(), last_name: last_name.trim() };
}

/** What is wrong with the names, as a phrase for `translate`. */
export function complaintAboutNames(names: Names): string | undefined {
  const { first_name, last_name } = trimmedNames(names);
  if (!first_name) return 'enter first name';
  return last_name ? undefined : 'enter last name';
}
