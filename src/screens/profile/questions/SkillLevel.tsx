/*
 * Lets the golfer choose a skill level from a list that the server supplies. One hook joins that
 * list with the level id in the profile, and its whole result is handed on to the wheel, so the
 * wheel and the text around it agree on the same place. The questionnaire page adds the level's
 * definition, the editor's card puts the wheel on a sheet.
 */
import type { ApiResponse } from '@/api/ApiService';
import { useTranslate } from '@/i18n/Localization';
import { AnswerOnSheet } from '@/screens/profile/questions/AnswerOnSheet';
import { NoList } from '@/screens/profile/questions/NoList';
import { SavedWheel } from '@/screens/profile/questions/SavedWheel';
import { useServerList } from '@/screens/useServerList';
import { useAppSelector } from '@/store/hooks';
import { profileActions } from '@/store/profile/slice';
import { useProfileField } from '@/store/profile/useProfileField';
import { useRequest } from '@/store/requestHooks';
import { Card, Icons, PageText, PageTitle } from '@/ui';

/**
 * The id is what the profile stores; the other two are texts to show.
 */
type Level = { _id: string; skill_level: string; definition: string };

/** A step of the questionnaire; below the wheel it says what the level means. */
export function SkillLevel() {
  const translate = useTranslate();
  // Called once here and passed down, so the definition below belongs to the place the wheel
  // starts from. It changes with the stored level, not while the wheel is turning.
  const skill = useSkill();
  return (
    <>
      <PageTitle first={translate('whats your')} second={`${translate('skill level')}?`} />
      <SkillWheel {...skill} />
      <PageText numberOfLines={3}>{skill.levels?.[skill.place]?.definition}</PageText>
    </>
  );
}

/** An item of the profile's editor. */
export function YourSkill() {
  const translate = useTranslate();
  const skill = useSkill();
  const question = `${translate('whats your skill level')}?`;
  return (
    <Card title={question}>
      <AnswerOnSheet
        question={question}
        value={skill.stored?.skill_level}
        placeholder={translate('select')}
        end={Icons.profileDownArr}
        endSize={12}
      >
        <SkillWheel {...skill} />
      </AnswerOnSheet>
    </Card>
  );
}

/** The levels that the server knows, in the golfer's language, and the golfer's own. */
function useSkill() {
  const levels = useServerList(
    useRequest(profileActions, 'skillLevel'),
    useAppSelector((state) => state.ProfileReducer.skillResponse as ApiResponse<Level[]> | null),
  );
  const { value, save } = useProfileField<string>('skill_level');
  const stored = levels?.find(({ _id }) => _id === value);
  // Where the wheel starts without a known level, just below the middle: 5 levels give 2 - 1 = 1,
  // the second one. For one level or none the result would be -1, which is raised to 0.
  const middle = Math.max(0, Math.floor((levels?.length ?? 0) / 2) - 1);
  // The fallback affects the place only. A stored id that isn't in the list leaves stored
  // undefined, so the card shows its placeholder and not a level the golfer never chose.
  return { levels, stored, place: levels && stored ? levels.indexOf(stored) : middle, save };
}

function SkillWheel({ levels, place, save }: ReturnType<typeof useSkill>) {
  const translate = useTranslate();
  // Past this line there is at least one level, so the wheel isn't drawn without items.
  if (!levels?.length) return <NoList isLoading={!levels} />;
  return (
    <SavedWheel
      label={translate('whats your skill level')}
      height={200}
      items={levels.map(({ skill_level }) => skill_level.toUpperCase())}
      start={place}
      save={(index) => save(levels[index]?._id ?? '')}
    />
  );
}
