import { useState } from 'react';
import { useTranslate } from '@/i18n/Localization';
import { Card, HeaderButton, Icons, ListRow, SmallButton, UpdateBell } from '@/ui';

type FirmwareBannerProps = {
  /** What there is an update of, as "Dravik OS Version". */
  name: string;
  /** The one offered, if any: it shows unless it is installed already. */
  version: string | undefined;
  installed: string | undefined;
  onUpdate: () => void;
};

/** Says that new firmware is there, until the golfer sends it away for this visit. */
export function FirmwareBanner({ name, version, installed, onUpdate }: FirmwareBannerProps) {
  const translate = useTranslate();
  const [isSentAway, setIsSentAway] = useState(false);
  if (!version || version === installed || isSentAway) return null;
  return (
    <Card>
      <ListRow
        start={<UpdateBell count={1} size={36} />}
        title={`${name}: ${version} ${translate('is available for download')}`}
        action={
          <>
            <SmallButton name={translate('update')} onPress={onUpdate} />
            <HeaderButton
              name={translate('close')}
              picture={Icons.dismiss}
              size={16}
              onPress={() => setIsSentAway(true)}
            />
          </>
        }
      />
    </Card>
  );
}
