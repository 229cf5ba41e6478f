/*
 * Reads from the stored profile whether a golfer may see figures, and draws what stands in their
 * place if not. A card asks useHasProfile and chooses between its content and ProfileLock, which
 * checks nothing itself. The lock's button opens the Register page in its update form.
 */
import { Image, StyleSheet, View } from 'react-native';
import { useNavigation } from '@/core/navigation';
import { useTranslate } from '@/i18n/Localization';
import { useAppSelector } from '@/store/hooks';
import { CardTitle, Icons, MainButton, normalize, PageText, useTheme } from '@/ui';

/** Whether the golfer has answered the questions that make a profile. */
export function useHasProfile(): boolean {
  // Only a true that is really there counts. While the profile is still missing from the store the
  // answer is false, so cards show the lock until it has come.
  return useAppSelector((state) => state.ProfileReducer.profileDetails?.data?.isProfileComplete === true);
}

/** Stands in a card whose figures only golfers with a profile see. */
export function ProfileLock() {
  const translate = useTranslate();
  const navigation = useNavigation();
  const { text } = useTheme();
  const side = normalize(40);
  return (
    <View style={[styles.lock, { gap: normalize(12), paddingVertical: normalize(20) }]}>
      <Image source={Icons.lock} resizeMode="contain" tintColor={text} style={{ width: side, height: side }} />
      <View style={styles.title}>
        <CardTitle title={`${translate('set up profile')} ${translate('to unlock')}`} />
      </View>
      <PageText>{translate("It won't take long, less than one minute.")}</PageText>
      <MainButton
        name={translate('set up profile')}
        onPress={() => navigation.navigate('Register', { update: true })}
      />
    </View>
  );
}

const styles = StyleSheet.create({ lock: { width: '100%', alignItems: 'center' }, title: { maxWidth: '100%' } });
