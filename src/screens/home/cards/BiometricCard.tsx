/*
 * Draws a card whose press opens `BiometricSetup`. The platform decides nothing but the picture:
 * the face on iOS, the fingerprint elsewhere. Line breaks in the translated text become spaces, so
 * that it wraps at the card's own width.
 */
import { useNavigation } from '@/core/navigation';
import { useTranslate } from '@/i18n/Localization';
import { platform } from '@/native/platform';
import { Card, Icons, PageText } from '@/ui';

/** The way to signing in by face or fingerprint. */
export function BiometricCard() {
  const translate = useTranslate();
  const navigation = useNavigation();
  return (
    <Card
      title={translate('setup your biometric')}
      picture={platform.os === 'ios' ? Icons.faceId : Icons.fingerprint}
      onPress={() => navigation.navigate('BiometricSetup', { isBack: true })}
    >
      <PageText style={{ textAlign: 'left' }}>
        {translate('it will help you to access your account by your biometric.').replaceAll('\n', ' ')}
      </PageText>
    </Card>
  );
}
