/*
 * Offers three looks for the pictures of courses and puts the pick into the golfer's profile.
 * YourGameMode adds a titled card and hands the same title down as the spoken label; GameModes
 * reads the stored look and passes a new pick straight to the field's save, so neither keeps state
 * of its own.
 */
import { useTranslate } from '@/i18n/Localization';
import { useAppSelector } from '@/store/hooks';
import { useProfileField } from '@/store/profile/useProfileField';
import { Card, Icons, PictureOptions } from '@/ui';

/**
 * The options below hand these strings to the save as they stand, spelling included.
 */
type MapLook = 'dark_mode' | 'clasic_mode' | 'light_mode';

/** Has the golfer choose how the pictures of courses look. */
export function YourGameMode({
  headingTxt = false,
}: {
  /** Speaks of the golfer's experience. */ headingTxt?: boolean;
}) {
  const translate = useTranslate();
  const title = translate(headingTxt ? 'personalize your experience' : 'map theme');
  return (
    <Card title={title}>
      <GameModes label={title} />
    </Card>
  );
}

/** The choice by itself; `label` is for screen readers. */
export function GameModes({ label }: { label: string }) {
  const translate = useTranslate();
  // The theme picks the set of pictures; the values saved are the same in either set.
  const isClassic = useAppSelector((state) => state.ProfileReducer.theme === 'classic');
  // With nothing stored, 'clasic_mode' shows as chosen without being saved.
  const look = useProfileField<MapLook>('personalize_experince');
  return (
    <PictureOptions
      isStacked
      label={label}
      options={[
        {
          value: 'dark_mode',
          label: translate('dark mode'),
          picture: isClassic ? Icons.classic_dark : Icons.dark,
        },
        {
          value: 'clasic_mode',
          label: translate('classic mode'),
          picture: isClassic ? Icons.classic_classic : Icons.classic,
        },
        {
          value: 'light_mode',
          label: translate('light mode'),
          picture: isClassic ? Icons.classic_light : Icons.light,
        },
      ]}
      chosen={look.value || 'clasic_mode'}
      onChoose={look.save}
    />
  );
}
