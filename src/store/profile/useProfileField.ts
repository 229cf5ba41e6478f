import { useCallback, useState } from 'react';
import type { UserProfile } from '@/core/UserProfile';
import { useAppSelector } from '@/store/hooks';
import { PROFILE, saveChoice } from '@/store/pending/saveChoice';
import type { ProfileFields } from '@/store/profile/fields';

type Manner = {
  /** The golfer hears of a failure only, not the server's word on a success. */
  quiet?: boolean;
};

/** Saves what a page asks for besides a choice that it shows: `save` tells whether the server has it. */
export function useProfileSave({ quiet = false }: Manner = {}) {
  const [underWay, setUnderWay] = useState(0);
  const save = useCallback(
    async (fields: ProfileFields): Promise<boolean> => {
      setUnderWay((count) => count + 1);
      const isSaved = await saveChoice(PROFILE, fields, { isQuiet: quiet });
      setUnderWay((count) => count - 1);
      return isSaved;
    },
    [quiet],
  );
  return { busy: underWay > 0, save };
}

/**
 * A choice that is kept in the profile and saved as soon as it is made, which `value` shows at once. `stored` reads the
 * choice from the profile, `fieldsOf` says what is saved for one.
 */
export function useProfileChoice<Choice>(
  stored: (profile: UserProfile) => Choice,
  fieldsOf: (choice: Choice) => ProfileFields,
  manner?: Manner,
) {
  const profile = useAppSelector((state) => state.ProfileReducer.profileDetails?.data);
  const { busy, save } = useProfileSave(manner);
  return { value: stored(profile ?? {}), busy, save: (choice: Choice) => save(fieldsOf(choice)) };
}

/** A choice that is a single field, by its name in a form: `useProfileField<Unit>('customize_settings.metrics')`. */
export function useProfileField<Value extends string | number | boolean>(name: string, manner?: Manner) {
  return useProfileChoice<Value | null | undefined>(
    (profile) => fieldOf(profile, name) as Value | null | undefined,
    (value) => ({ [name]: value ?? null }),
    manner,
  );
}

function fieldOf(profile: UserProfile, name: string): unknown {
  return name.split('.').reduce<unknown>((group, key) => (group as UserProfile | null | undefined)?.[key], profile);
}
