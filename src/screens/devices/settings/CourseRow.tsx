import { useTranslate } from '@/i18n/Localization';
import { Card } from '@/ui/Card';
import { ListRow } from '@/ui/Row';
import { SmallButton } from '@/ui/SmallButton';

/** The way to the courses that a device keeps. */
export function CourseRow({ text, onUpdate }: { text: string; onUpdate: () => void }) {
  const translate = useTranslate();
  return (
    <Card>
      <ListRow title={text} action={<SmallButton name={translate('update')} onPress={onUpdate} />} />
    </Card>
  );
}
