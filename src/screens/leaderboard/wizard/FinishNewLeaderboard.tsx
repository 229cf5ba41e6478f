/*
 * Shows the last of three steps, with the ways to share a leaderboard that has just been created:
 * its QR code, the passcode, two links and invitations to friends. All of these come from the
 * creation's response in the store. Each value may be missing, and its button then shows an error
 * instead of sharing.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { Image } from 'react-native';
import { type Routes, useNavigation } from '@/core/navigation';
import { run } from '@/core/run';
import { showErrorAlert } from '@/core/ToastMessage';
import { useTranslate } from '@/i18n/Localization';
import { useInviting } from '@/screens/leaderboard/cards/useInviting';
import { friendsOperations } from '@/social/friendsContext';
import { useAppSelector } from '@/store/hooks';
import {
  Banner,
  Card,
  Header,
  Icons,
  normalize,
  OtherButton,
  Page,
  PageTitle,
  PanelFoot,
  ShareBlock,
  ShareLine,
} from '@/ui';

/** The new leaderboard is there: how its host brings players in. */
export function FinishNewLeaderboard() {
  const translate = useTranslate();
  // The next button replaces this screen with 'Leaderboard', so going back from there doesn't
  // return here.
  const navigation = useNavigation();
  const invite = useInviting();
  const created = useAppSelector((state) => state.LeaderboardReducer.newLeaderboardRes?.data);
  // Handed to the invitation and set anew by its callback, so that inviting a second time starts
  // from those chosen before. A callback without a value empties it.
  const [invited, setInvited] = useState<NonNullable<Routes['Friends']>['leaderboardusers']>({});
  // Runs each time the screen gains focus. Without useCallback the effect would be a new function,
  // and run again, on every render.
  useFocusEffect(useCallback(() => run.set('isInGolf', false), []));

  // The empty object stands in when the store has no response, since undefined can't be
  // destructured.
  const { _id, qr_code, passcode, invitation_url, public_url } = created ?? {};
  // Makes a press handler that passes the QR code to the given action, so downloading and sharing
  // treat a missing code alike.
  const withCode = (act: (picture: string) => void) => () =>
    qr_code ? act(qr_code) : showErrorAlert('No link found!');
  const side = normalize(44);
  return (
    <Page
      margin="cards"
      banner={
        <Banner header={<Header isBack={false} rightPart="3/3" />}>
          <Image source={Icons.successTick} resizeMode="contain" style={{ width: side, height: side }} />
          <PageTitle second={translate('LEADERBOARD CREATED!')} />
        </Banner>
      }
      foot={<PanelFoot onNext={() => navigation.replace('Leaderboard')} />}
    >
      <Card>
        <ShareBlock
          qrCode={qr_code}
          onDownload={withCode(friendsOperations.downloadImage)}
          onShare={withCode((picture) => friendsOperations.shareImage('Leaderboard QR code', picture))}
        >
          {[
            { label: 'Passcode', value: passcode, missing: 'No passcode found!' },
            { label: 'App Leaderboard URL', value: invitation_url, missing: 'No link found!' },
            { label: 'Web Leaderboard URL', value: public_url, missing: 'No link found!' },
          ].map(({ label, value, missing }) => (
            <ShareLine
              key={label}
              label={label}
              value={value}
              onPress={() => (value ? friendsOperations.shareWithApp(`${label} - ${value}`) : showErrorAlert(missing))}
            />
          ))}
        </ShareBlock>
        <OtherButton
          name="INVITE FRIENDS"
          picture={Icons.invitefriend}
          onPress={() =>
            invite({ tournament_id: _id, leaderboardusers: invited, callback: (now) => setInvited(now ?? {}) })
          }
        />
      </Card>
    </Page>
  );
}
