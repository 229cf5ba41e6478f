/*
 * Lets the golfer choose an age on a wheel, either as a page of its own or on a sheet opened from
 * a card. Both ways use the same wheel and the same profile field, and the wheel turns its
 * positions into ages and back.
 */
import { useTranslate } from '@/i18n/Localization';
import { AnswerOnSheet } from '@/screens/profile/questions/AnswerOnSheet';
import { SavedWheel } from '@/screens/profile/questions/SavedWheel';
import { useProfileField } from '@/store/profile/useProfileField';
import { Card, Icons, PageTitle } from '@/ui';

const YOUNGEST = 13;
const OLDEST = 85;
/** Where the wheel begins for a golfer who hasn't told. */
const USUAL = 18;
/**
 * Both ends are included, so there are 73 items: index 0 is "13" and index 72 is "85".
 */
const ages = Array.from({ length: OLDEST - YOUNGEST + 1 }, (_, index) => String(YOUNGEST + index));

/** A step of the questionnaire. */
export function HowOldAreYou() {
  const translate = useTranslate();
  return (
    <>
      <PageTitle first={translate('how old')} second={translate('are you')} />
      <AgeWheel />
    </>
  );
}

/** An item of the profile's editor. */
export function YourAge() {
  const translate = useTranslate();
  const age = useAge();
  const question = `${translate('how old are you')}?`;
  return (
    <Card title={question}>
      <AnswerOnSheet
        question={question}
        value={String(age.value ?? '')}
        placeholder={translate('select')}
        end={Icons.calendar}
        endSize={20}
      >
        <AgeWheel />
      </AnswerOnSheet>
    </Card>
  );
}

const useAge = () => useProfileField<number>('age');

/**
 * The wheel counts positions while the profile holds years, so YOUNGEST is taken off for the start
 * and added back for the save. Without an age it starts at 18 - 13 = 5; resting at 17 saves 30.
 */
function AgeWheel() {
  const translate = useTranslate();
  const { value, save } = useAge();
  return (
    <SavedWheel
      label={translate('how old are you')}
      look="figures"
      height={270}
      items={ages}
      start={(Number(value || USUAL) || 0) - YOUNGEST}
      save={(index) => save(YOUNGEST + index)}
    />
  );
}
