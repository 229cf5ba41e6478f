/*
 * Keeps no state and opens no form itself: each button only calls the handler it was given, so
 * whoever renders the question decides what follows and when it goes away.
 */
import { View } from 'react-native';
import { useTranslate } from '@/i18n/Localization';
import { ButtonRow, MainButton, normalize, OtherButton, PageText } from '@/ui';

/** Offers to bring along somebody who isn't among those found. */
export function GuestUserSec({ onNo, onYes }: { onNo: () => void; onYes: () => void }) {
  const translate = useTranslate();
  return (
    <View style={{ gap: normalize(12), paddingVertical: normalize(20) }}>
      <PageText>{translate('If not finding the Player, would you like to send a round invite')}</PageText>
      <ButtonRow>
        <OtherButton name={translate('no')} onPress={onNo} />
        <MainButton name={translate('yes')} onPress={onYes} />
      </ButtonRow>
    </View>
  );
}
