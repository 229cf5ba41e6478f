/*
 * Lays out the page and holds no state of its own. RegisterPhoto takes care of choosing and
 * sending the photo by itself, so the button to RegistrationProcess doesn't depend on an upload
 * having finished.
 */
import { StyleSheet, View } from 'react-native';
import { useNavigation, useRoute } from '@/core/navigation';
import { useTranslate } from '@/i18n/Localization';
import { RegisterPhoto } from '@/screens/account/RegisterPhoto';
import { SetUpLater } from '@/screens/profile/Pagination';
import { MainButton, Page, PageText, PageTitle } from '@/ui';

/** Opens the set-up of the golfer's profile: a photo here, then the questions, or home with the questions left open. */
export function Register() {
  const navigation = useNavigation();
  // Just true turns the title's first word into 'update'; opened without parameters, the page uses
  // 'create_a'.
  const update = useRoute<'Register'>().params?.update;
  const translate = useTranslate();

  return (
    <Page isDark>
      <PageTitle first={translate(update === true ? 'update' : 'create_a')} second={translate('profile')} />
      <PageText>{translate('create the ultimate customized')}</PageText>
      <View style={styles.photo}>
        <RegisterPhoto />
      </View>
      <MainButton
        name={translate('customize your experience')}
        onPress={() => navigation.push('RegistrationProcess')}
      />
      <SetUpLater />
    </Page>
  );
}

/**
 * flexGrow lets the photo's area take the height left over, with the photo in its middle.
 */
const styles = StyleSheet.create({ photo: { flexGrow: 1, justifyContent: 'center' } });
