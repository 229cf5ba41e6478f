/*
 * Shows a sheet with an e-mail address and a handicap ID, and sends both kinds of request through
 * the one login action: isApprove false asks for access, true fetches the handicap. The profile in
 * the store tells which of the two is the likely next step and fills the fields, so a change there
 * shows without further calls. Both requests share one busy state, and a local flag remembers
 * which button it belongs to. The sheet never hides itself; it asks its owner to do so through
 * onBackPress.
 */
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { showErrorAlert } from '@/core/AlertMessage';
import { AppConfig } from '@/core/AppConfig';
import { whenConnected } from '@/core/connectionrequest';
import { run } from '@/core/run';
import { isEmail } from '@/core/Utils';
import { useTranslate } from '@/i18n/Localization';
import { links } from '@/native/links';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { profileActions } from '@/store/profile/slice';
import { useRequest } from '@/store/requestHooks';
import { type HandicapLink, usgaActions } from '@/store/usga/slice';
import {
  EmailField,
  Fields,
  Icons,
  MainButton,
  normalize,
  OtherButton,
  PageText,
  Sheet,
  TextField,
  TextLink,
} from '@/ui';

type USGAConnectProps = {
  visible?: boolean;
  /** The sheet wants to be hidden; false says that the golfer has been linked. */
  onBackPress?: (closed?: false) => void;
};

/** Until the sheet is out of the way, in milliseconds. */
const SHEET_GONE = 500;
const HOW_ON = 'Once you have approved access from your email, then sync your handicap.';

/**
 * Links the golfer to the handicap service: the app asks for access, the golfer grants it from an e-mail of the service,
 * and the app fetches the handicap.
 */
export function USGAConnect({ visible = false, onBackPress = () => undefined }: USGAConnectProps) {
  const translate = useTranslate();
  const dispatch = useAppDispatch();
  const stored = useAppSelector((state) => state.ProfileReducer.profileDetails?.data?.usga_details);
  const { draft, change } = useDraft(visible, stored?.email, stored?.ghin);
  const [isApprove, setIsApprove] = useState(false);
  // False means asked but not granted; undefined means that nothing is known of a request. Only
  // false turns the first button into "RESEND REQUEST" and makes syncing the main button.
  const isAsked = stored?.is_connected === false;

  const login = useRequest(usgaActions, 'login', {
    form: 'link',
    success() {
      // Access has been asked for, which the golfer has yet to grant.
      const staysOpen = run.get('closeUSGA');
      // The flag is read first and then cleared, so that it holds the sheet open for one answer
      // only. Left set, it would also keep the sheet open after the sync that links the golfer.
      run.set('closeUSGA', false);
      if (!staysOpen) onBackPress(false);
    },
    // A failed request must clear the flag too, or the next success would find it and leave the
    // sheet open.
    failure: () => run.set('closeUSGA', false),
  });

  // A request that has ended with something still unsaved may have reached the server all the
  // same, so the profile is asked for again.
  const mayBeLinked = !login.busy && login.unsaved !== undefined;
  // biome-ignore lint/correctness/useExhaustiveDependencies: the answer may have been lost: each look asks what came of it.
  useEffect(() => {
    if (mayBeLinked) dispatch(profileActions.profiledetailsRequest());
  }, [visible, mayBeLinked, dispatch]);

  // The kind of request is noted before it is sent, so that the right button shows as busy.
  function send(data: HandicapLink) {
    return whenConnected(() => {
      setIsApprove(data.isApprove === true);
      login.send({ data });
    });
  }

  // The address is checked before the ID, and one complaint is shown at a time. The address is
  // sent trimmed; the ID needs no such care, as its field drops everything but digits while
  // typing.
  function askForAccess() {
    const email = draft.email.trim();
    if (!isEmail(email)) showErrorAlert(translate('please enter valid email'));
    else if (!draft.ghin) showErrorAlert(translate('Please Enter Handicap ID'));
    else return send({ email, ghin: draft.ghin, isApprove: false });
  }

  // Uses the address and ID from the profile, not what is typed: access was asked for with those,
  // and edits not yet sent must not slip into the sync.
  function fetchHandicap() {
    const { email = '', ghin = '' } = stored ?? {};
    if (!email) showErrorAlert('Please Send The Request Before Sync Handicap!');
    else return send({ email, ghin, isApprove: true });
  }

  // Closes without the false that would report a link. The page opens after a delay because the
  // sheet has to leave the screen first.
  function openMembership() {
    onBackPress();
    setTimeout(() => links.open(AppConfig.USGA_MEMBER_URL), SHEET_GONE);
  }

  const request = {
    name: isAsked ? 'RESEND REQUEST' : 'SEND REQUEST',
    onPress: askForAccess,
    busy: login.busy && !isApprove,
  };
  const sync = { name: 'Sync Handicap', onPress: fetchHandicap, busy: login.busy && isApprove };
  return (
    <Sheet
      visible={visible}
      onClose={() => onBackPress()}
      title={'Connect with USGA®'.toUpperCase()}
      animationOutTiming={800}
    >
      <ScrollView
        bounces={false}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        style={styles.body}
        contentContainerStyle={[styles.content, { gap: normalize(12) }]}
      >
        <Fields>
          <EmailField value={draft.email} onChangeText={(email) => change({ email })} placeholder="Email" />
          <TextField
            value={draft.ghin}
            onChangeText={(ghin) => change({ ghin: ghin.replace(/\D/g, '') })}
            placeholder="Handicap ID"
            keyboardType="numeric"
          />
        </Fields>
        {isAsked ? <OtherButton {...request} /> : <MainButton {...request} />}
        <PageText>{HOW_ON}</PageText>
        {isAsked ? <MainButton {...sync} /> : <OtherButton {...sync} />}
        <TextLink
          question="NOT A MEMBER YET?"
          name={translate('create account')}
          picture={Icons.next}
          onPress={openMembership}
        />
      </ScrollView>
    </Sheet>
  );
}

/** What is typed. It begins with what the profile holds, and anew whenever that changes. */
function useDraft(isOpen: boolean, email = '', ghin = '') {
  const [draft, setDraft] = useState({ email, ghin });
  // A profile that arrives or changes replaces what has been typed.
  useEffect(() => setDraft({ email, ghin }), [email, ghin]);
  useEffect(() => {
    // Without a stored address, opening the sheet clears what was left from the last time,
    // including an ID.
    if (isOpen && !email) setDraft({ email: '', ghin: '' });
  }, [isOpen, email]);
  // Merges into the latest draft, so typing an ID leaves the address as it is.
  return { draft, change: (typed: Partial<typeof draft>) => setDraft((now) => ({ ...now, ...typed })) };
}

const styles = StyleSheet.create({
  body: { flexGrow: 0, flexShrink: 1, width: '100%' },
  content: { alignItems: 'center' },
});
