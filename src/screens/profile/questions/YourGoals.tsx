/*
 * Lets the golfer tick any number of goals and keeps them in the profile as one boolean per goal.
 * The `goals` table gives the names, their order and their labels. Reading turns the booleans into
 * a list of chosen names; a tap adds or removes a name and saves the whole list as booleans again.
 */
import type { UserProfile } from '@/core/UserProfile';
import { type Phrase, useTranslate } from '@/i18n/Localization';
import { useProfileChoice } from '@/store/profile/useProfileField';
import { OptionButtons, PageTitle } from '@/ui';

/** What the golfer wants of the app; the names are members of the profile's `goal`. */
const goals = {
  connect_my_device: 'connect my devices',
  keep_my_score: 'keep my scores',
  map_my_distance: 'map my distances',
  start_lowering_my_score: 'start lowering my scores',
  track_my_handicap: 'track my handicap',
  connect_with_friends: 'connect with friends',
} satisfies Record<string, Phrase>;
type Goal = keyof typeof goals;
const names = Object.keys(goals) as Goal[];

/** A step of the questionnaire; each tap saves all of them. */
export function YourGoals() {
  const translate = useTranslate();
  // Unchosen names are written as false, so taking a goal away is stored too: `['keep_my_score']`
  // becomes one true and five false.
  const { value: chosen, save } = useProfileChoice(chosenGoals, (wanted) =>
    Object.fromEntries(names.map((name) => [`goal.${name}`, wanted.includes(name)])),
  );
  return (
    <>
      <PageTitle first={translate("What's your")} second={`${translate('goals')}?`} />
      <OptionButtons
        label={translate('goals')}
        look="step"
        options={names.map((name) => ({ value: name, label: translate(goals[name]) }))}
        chosen={chosen}
        onChoose={(name) => save(chosen.includes(name) ? chosen.filter((one) => one !== name) : [...chosen, name])}
      />
    </>
  );
}

/**
 * Anything but a strict true counts as not chosen, and a profile without `goal` gives an empty
 * list.
 */
function chosenGoals({ goal }: UserProfile): Goal[] {
  const stored = (goal ?? {}) as Partial<Record<Goal, unknown>>;
  return names.filter((name) => stored[name] === true);
}
