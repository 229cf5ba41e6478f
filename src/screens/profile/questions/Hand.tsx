/*
 * Asks which hand the golfer plays with, as a questionnaire page or as a card in the editor. Both
 * read and save one profile field, and differ in the wording, the look and the order of the two
 * buttons. The order is free to differ because the choice goes by value and not by position.
 */
import { useTranslate } from '@/i18n/Localization';
import { useProfileField } from '@/store/profile/useProfileField';
import { Card, OptionButtons, PageTitle } from '@/ui';

/**
 * Shared so that both forms stay on the same field and the same two values.
 */
const useHand = () => useProfileField<'right' | 'left'>('handSide');

/** A step of the questionnaire. */
export function Handed() {
  const translate = useTranslate();
  const hand = useHand();
  return (
    <>
      <PageTitle first={translate('Are you left or')} second={translate('right handed')} />
      <OptionButtons
        label={translate('are you left or right handed')}
        look="step"
        options={[
          { value: 'right', label: translate("I'm right handed") },
          { value: 'left', label: translate("I'm left handed") },
        ]}
        chosen={hand.value ?? undefined}
        onChoose={hand.save}
      />
    </>
  );
}

/** An item of the profile's editor. */
export function LeftOrRightHand() {
  const translate = useTranslate();
  const hand = useHand();
  const question = `${translate('are you left or right handed')}?`;
  return (
    <Card title={question}>
      <OptionButtons
        label={question}
        options={[
          { value: 'left', label: translate('left') },
          { value: 'right', label: translate('right') },
        ]}
        chosen={hand.value ?? undefined}
        onChoose={hand.save}
      />
    </Card>
  );
}
