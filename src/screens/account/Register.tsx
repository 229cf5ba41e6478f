import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNavigation, useRoute } from '@/core/navigation';
import { useTranslate } from '@/i18n/Localization';
import { RegisterPhoto } from '@/screens/account/RegisterPhoto';
import { DialogBox } from '@/ui/DialogBox';
import { Icons } from '@/ui/Icons';
import { Page } from '@/ui/Page';
import { MainButton, PageText, TextLink } from '@/ui/PageParts';
import { PageTitle } from '@/ui/PageTitle';

/** How long the dialog takes to go away, in milliseconds. */
const DIALOG_GONE = 800;

/** Opens the set-up of the golfer's profile: a photo here, then the questions, or home with the questions left open. */
export function Register() {
  const navigation = useNavigation();
  const update = useRoute<'Register'>().params?.update;
  const translate = useTranslate();
  const [leaving, setLeaving] = useState(false);

  function goHome() {
    setLeaving(false);
    setTimeout(() => navigation.navigate('Summary'), DIALOG_GONE);
  }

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
      <TextLink name={translate('set up profile later')} picture={Icons.next} onPress={() => setLeaving(true)} />
      <DialogBox
        visible={leaving}
        type="h"
        title={translate('are you sure')}
        description={`${translate('you want to exit')}?\n\n${translate('exiting out of the profile')}`}
        button1Text={translate('no')}
        button1Press={() => setLeaving(false)}
        button2Text={translate('yes')}
        button2Press={goHome}
      />
    </Page>
  );
}

const styles = StyleSheet.create({ photo: { flexGrow: 1, justifyContent: 'center' } });
