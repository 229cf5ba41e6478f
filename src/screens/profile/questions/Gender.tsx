/*
 * Asks for the golfer's gender with one group of option buttons, drawn large for the questionnaire
 * or compact for the editor's card. The two exported components differ in title, look and pictures
 * only; the options, the saving and the lock sit in the shared group, so a change there reaches
 * both.
 */
import type { ImageSourcePropType } from 'react-native';
import { isHandicapLinked } from '@/core/Utils';
import { useTranslate } from '@/i18n/Localization';
import { useAppSelector } from '@/store/hooks';
import { useProfileField } from '@/store/profile/useProfileField';
import { Card, Icons, OptionButtons, PageTitle } from '@/ui';

/** A step of the questionnaire. */
export function AboutYourself() {
  const translate = useTranslate();
  return (
    <>
      <PageTitle first={translate('tell us about')} second={translate('yourself')} />
      <Genders look="step" male={Icons.male} female={Icons.female} />
    </>
  );
}

/** An item of the profile's editor. */
export function TellUsAbout() {
  const translate = useTranslate();
  return (
    <Card title={translate('tell us about yourself')}>
      <Genders look="card" male={Icons.genMale} female={Icons.genFemale} />
    </Card>
  );
}

/**
 * The caller hands in the pictures because each look has its own pair; the third option goes
 * without one.
 */
type GendersProps = { look: 'step' | 'card'; male: ImageSourcePropType; female: ImageSourcePropType };

function Genders({ look, male, female }: GendersProps) {
  const translate = useTranslate();
  const gender = useProfileField<'male' | 'female' | 'N/A'>('gender');
  // The handicap service then says it.
  const isLocked = useAppSelector((state) => isHandicapLinked(state.ProfileReducer.profileDetails?.data));
  // Pressing an option passes its value straight to the profile field's save, so the values here
  // are what is stored, whatever the labels say in the golfer's language. While a handicap is
  // linked, the stored choice still shows but the buttons are disabled.
  return (
    <OptionButtons
      label={translate('tell us about yourself')}
      look={look}
      options={[
        { value: 'male', label: translate('male'), picture: male },
        { value: 'female', label: translate('female'), picture: female },
        { value: 'N/A', label: translate('rather not say'), isWide: true },
      ]}
      columns={look === 'card' ? 2 : 1}
      chosen={gender.value ?? undefined}
      onChoose={gender.save}
      disabled={isLocked}
    />
  );
}
