import type { UserProfile } from '@/core/UserProfile';

type Field = string | number | boolean | null;

/**
 * What fields of the profile get, by their names in a form: "customize_settings.metrics" is a member of a group. Null
 * empties a field, and a list is replaced as a whole.
 */
export type ProfileFields = Readonly<Record<string, Field | readonly Readonly<Record<string, Field>>[]>>;

/** The profile with these fields in place of its own. */
export function withFields(profile: UserProfile, fields: Readonly<Record<string, unknown>>): UserProfile {
  const changed = { ...profile };
  for (const [name, value] of Object.entries(fields)) {
    // The handicap service's details come as "usga_details[email]".
    const [field = '', member] = name.split(/[.[\]]/);
    // "null" is the server's word for a group that ends.
    const next = value === 'null' ? null : value;
    changed[field] = member ? { ...(changed[field] as object | null), [member]: next } : next;
  }
  return changed;
}

/** The server takes a form, in which each member of a list has a field of its own. */
export function formOf(fields: Readonly<Record<string, unknown>>): FormData {
  const form = new FormData();
  for (const [name, value] of Object.entries(fields)) {
    if (Array.isArray(value)) {
      for (const [index, entry] of value.entries()) {
        for (const [member, part] of Object.entries(entry)) form.append(`${name}[${index}][${member}]`, textOf(part));
      }
    } else if (value !== undefined) {
      form.append(name, textOf(value));
    }
  }
  return form;
}

const textOf = (value: unknown) => (value === null ? '' : String(value));
