import { useEffect } from 'react';
import { type ThemeName, themeName } from '@/core/run';
import { useTranslate } from '@/i18n/Localization';
import { useAppDispatch } from '@/store/hooks';
import { profileActions } from '@/store/profile/slice';
import { useProfileField } from '@/store/profile/useProfileField';
import { Card, PictureOptions } from '@/ui';

/** Has the golfer choose the app's colours, which change at once. */
export function YourTheme() {
  const translate = useTranslate();
  const dispatch = useAppDispatch();
  const { value, save } = useProfileField<ThemeName>('theme');
  const theme = themeName(value);

  // A choice that couldn't be saved gives way to the stored one here too.
  useEffect(() => {
    dispatch(profileActions.changeTheme(theme));
  }, [theme, dispatch]);

  return (
    <Card title={translate('app theme')}>
      <PictureOptions
        label={translate('app theme')}
        options={(['dark', 'light', 'classic'] as const).map((name) => ({ value: name, label: translate(name) }))}
        chosen={theme}
        onChoose={save}
      />
    </Card>
  );
}
