/*
 * Joins the names that a person has; an absent one leaves no stray blank.
 */
import type { UserProfile } from '@/core/UserProfile';

type Named = { first_name?: unknown; last_name?: unknown };

export function fullName(person: Named | UserProfile | null | undefined): string {
  return [person?.first_name, person?.last_name].filter(Boolean).join(' ');
}
