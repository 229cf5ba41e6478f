import { useTranslate } from '@/i18n/Localization';
import { Card, ListRow, SmallButton } from '@/ui';

/** The way to the courses that a device keeps. */
export function CourseRow({ text, onUpdate }: { text: string; onUpdate: () => void }) {
  const translate = useTranslate();
  return (
    <Card>
      <ListRow title={text} action={<SmallButton name={translate('update')} onPress={onUpdate} />} />
    </Card>
  );
}
