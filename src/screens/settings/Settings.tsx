/*
 * Lays out the golfer's settings as cards of switches and choices. Those defined here go through
 * useSetting, which ties a row to one field of the profile by its name, for reading as for saving,
 * so the page keeps no copy of its own. Sharing with the community is read at the top, because it
 * also decides whether the profile's visibility can be changed.
 */
import { StyleSheet, View } from 'react-native';
import { showErrorAlert } from '@/core/ToastMessage';
import { type Phrase, useTranslate } from '@/i18n/Localization';
import { firstCapital, wordCapitals } from '@/i18n/wordCapitals';
import { YourSetting } from '@/screens/profile/questions/YourSetting';
import { YourGameMode } from '@/screens/settings/YourGameMode';
import { YourTheme } from '@/screens/settings/YourTheme';
import { useAppSelector } from '@/store/hooks';
import { useProfileField } from '@/store/profile/useProfileField';
import { Card, Header, Icons, ListRow, Page, PageTitle, SelectField, SwitchRow, useTheme } from '@/ui';

/** How the app looks, what it tells the golfer of, and what others get to see. Each change is saved at once. */
export function Settings() {
  const translate = useTranslate();
  // The profile holds this as text, not as a boolean. While the details are missing the comparison
  // is false, and the switch for the report after a round stays away.
  const reportsByEmail = useAppSelector(
    ({ ProfileReducer }) => ProfileReducer.profileDetails?.data?.controls?.post_round_email_analytics === 'yes',
  );
  // The spelling is part of the field's path. Changed here alone, it would read and save another
  // field.
  const share = useSetting<boolean>('round_comunity_share');
  // Just a true value counts, so a setting that is missing shows as off and keeps the visibility
  // covered.
  const isShared = share.value === true;
  return (
    <Page margin="cards" header={<Header />}>
      <PageTitle second={translate('settings')} picture={Icons.newSetting} />
      <YourGameMode />
      <YourTheme />
      <YourSetting />
      <Card title={translate('friend requests')}>
        <Senders />
        <View>
          <SettingSwitch name="friend_request_push" label="push notification" />
          <SettingSwitch name="friend_request_email" label="email notification" hasLine />
          <SettingSwitch name="friend_request_sms" label="sms notification" hasLine />
        </View>
      </Card>
      <Card title={translate('invitations')}>
        <View>
          <SettingSwitch name="game_invitation_push" label="push notification" />
          <SettingSwitch name="game_invitation_email" label="email notification" hasLine />
          <SettingSwitch name="game_invitation_sms" label="sms notification" hasLine />
          {reportsByEmail && <SettingSwitch name="post_round_email" label="post round" hasLine />}
          <SwitchRow label={translate('Round Community Share')} isOn={isShared} onChange={share.save} hasLine />
        </View>
      </Card>
      <Visibility isShared={isShared} />
    </Page>
  );
}

/**
 * Puts the name below customize_settings: friend_request_push becomes
 * customize_settings.friend_request_push. The name is a plain string and Value is the caller's
 * word for it, so the compiler notices neither a misspelt field nor a wrong type.
 */
const useSetting = <Value extends string | boolean>(name: string) =>
  useProfileField<Value>(`customize_settings.${name}`, { quiet: true });

type SettingSwitchProps = { name: string; label: Phrase; hasLine?: boolean };

function SettingSwitch({ name, label, hasLine }: SettingSwitchProps) {
  const translate = useTranslate();
  // Every switch has its own field and its own save, so changing one leaves the others alone.
  const { value, save } = useSetting<boolean>(name);
  return <SwitchRow label={firstCapital(translate(label))} isOn={value === true} onChange={save} hasLine={hasLine} />;
}

/** Who may ask to become a friend. */
function Senders() {
  const translate = useTranslate();
  // Anything but 'mutual', a missing value included, is shown below as 'all'. That is display
  // only: nothing is saved until the golfer chooses.
  const permission = useSetting<'all' | 'mutual'>('friend_request_permission');
  const question = translate('who can send frnd reqst');
  return (
    <View>
      <ListRow title={wordCapitals(translate('friend request'))} note={question} />
      <SelectField
        label={question}
        choices={[
          { value: 'all', label: translate('everyone') },
          { value: 'mutual', label: translate('friends of friends') },
        ]}
        chosen={permission.value === 'mutual' ? 'mutual' : 'all'}
        onChoose={permission.save}
      />
    </View>
  );
}

/**
 * The order is that of the rows. Each first word does double duty, as the value that is saved and
 * as the phrase for the label, so renaming one changes what is stored.
 */
const visibilities = [
  ['public', 'share your profile'],
  ['incognito', 'post your golf rounds'],
  ['private', 'keep your rounds'],
] as const;

/** What others see of the golfer; there is nothing to choose while rounds aren't shared. */
function Visibility({ isShared }: { isShared: boolean }) {
  const translate = useTranslate();
  const { value, save } = useSetting<(typeof visibilities)[number][0]>('profile_visibility');
  // Exactly one row is on, even when nothing is stored yet: then it is 'incognito'. Switching
  // another row on saves its name, and the former one goes off because it no longer matches.
  // Switching the chosen row off saves nothing and brings up an alert, since that would leave
  // none.
  const chosen = value === 'public' || value === 'private' ? value : 'incognito';
  return (
    <Card title={translate('profile visibility')}>
      <View>
        {visibilities.map(([name, note], index) => (
          <SwitchRow
            key={name}
            label={wordCapitals(translate(name))}
            note={firstCapital(translate(note))}
            isOn={name === chosen}
            onChange={(isOn) => (isOn ? save(name) : showErrorAlert(translate('at least one option')))}
            disabled={!isShared}
            hasLine={index > 0}
          />
        ))}
      </View>
      {!isShared && <Cover />}
    </Card>
  );
}

/**
 * Veils the card while its switches are disabled. It has to come after the rows, as later siblings
 * are drawn above earlier ones. The veil is white in the light theme and black in the dark one,
 * and lets the rows shine through.
 */
function Cover() {
  const { isLight } = useTheme();
  return <View style={[styles.cover, { backgroundColor: isLight ? 'rgba(255,255,255,0.7)' : 'rgba(0,0,0,0.8)' }]} />;
}

/**
 * Taken out of the layout and stretched to all four edges, the veil adds no height to the card.
 */
const styles = StyleSheet.create({ cover: { position: 'absolute', inset: 0 } });
