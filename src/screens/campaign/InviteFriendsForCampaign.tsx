import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import { showErrorAlert } from '@/core/ToastMessage';
import { isSameLine } from '@/core/Utils';
import { useTranslate } from '@/i18n/Localization';
import { InvitationSheet } from '@/screens/campaign/InvitationSheet';
import { invitable, matching } from '@/screens/campaign/invitable';
import { guestFrom } from '@/social/players/GuestForm';
import type { RoundGuest } from '@/social/players/roundPlayers';
import { useFriendsContext } from '@/social/useFriendsContext';
import type { Contact } from '@/store/friends/records';
import { friendsActions } from '@/store/friends/slice';
import { useAppSelector, useAppStore } from '@/store/hooks';
import { promoActions } from '@/store/promo/slice';
import { useIsRunning, useRequest, useStatus } from '@/store/requestHooks';
import {
  Card,
  complaintAboutNumber,
  Empty,
  Header,
  Icons,
  List,
  MainButton,
  Page,
  PersonRow,
  personRowHeight,
  plainNumber,
  SearchField,
  SmallButton,
  submit,
  TextLink,
} from '@/ui';

const nobody = { name: '', phone: '' };

/** Invites contacts who aren't members, and anybody by name and number, to the campaign. */
export function InviteFriendsForCampaign() {
  const translate = useTranslate();
  const { contacts, isLoading, isRefreshing, load, refresh } = useInvitableContacts();
  const [query, setQuery] = useState('');
  const [guest, setGuest] = useState(() => guestFrom(nobody));
  const [sheet, setSheet] = useState<'typed' | 'contact' | null>(null);
  const invitees = useInvitees();

  const details = useRequest(promoActions, 'getCampaignDetails');
  const invitation = useRequest(promoActions, 'campaignInvitation', {
    success({ campaignInviteRes }) {
      showErrorAlert(campaignInviteRes?.message);
      Keyboard.dismiss();
      setSheet(null);
      details.send();
    },
  });

  function invite() {
    const name = guest.name.trim();
    const { country_code: countryCode, phone } = plainNumber(guest);
    return submit(name ? complaintAboutNumber(guest) : 'enter name', () =>
      invitation.send({ name, countryCode, phone }),
    );
  }

  function open(kind: 'typed' | 'contact', invited: Pick<RoundGuest, 'name' | 'phone'>) {
    setGuest(guestFrom(invited));
    setSheet(kind);
  }

  const shown = useMemo(() => matching(contacts, query), [contacts, query]);
  const renderContact = (contact: Contact) => (
    <ContactRow
      contact={contact}
      // An invitation holds the number without its country's code.
      isInvited={invitees.some((phone) => isSameLine(phone, contact.phone))}
      onInvite={() => open('contact', contact)}
    />
  );
  return (
    <>
      <Page header={<Header />} body="list" margin="cards">
        <Card title={translate('friends').toUpperCase()} picture={Icons.friendsIcon} isMain isFilling>
          <TextLink
            name={translate('invite guest player')}
            picture={Icons.rightarrow}
            onPress={() => open('typed', nobody)}
          />
          <SearchField value={query} onChangeText={setQuery} placeholder={translate('search name here')} />
          <List
            rows={isLoading && !isRefreshing ? null : shown}
            keyOf={({ phone }) => phone}
            renderRow={renderContact}
            rowHeight={personRowHeight()}
            onRefresh={refresh}
            refreshing={isRefreshing}
            empty={
              contacts.length > 0 ? (
                translate('no contact found with searched text')
              ) : (
                <Empty text={translate('please import your contacts to invite friends.')}>
                  <MainButton name={translate('Import Contacts')} onPress={load} />
                </Empty>
              )
            }
          />
        </Card>
      </Page>
      <InvitationSheet
        kind={sheet}
        guest={guest}
        onChange={(change) => setGuest((now) => ({ ...now, ...change }))}
        busy={invitation.busy}
        onInvite={invite}
        onClose={() => setSheet(null)}
      />
    </>
  );
}

type ContactRowProps = { contact: Contact; isInvited: boolean; onInvite: () => void };

function ContactRow({ contact: { name }, isInvited, onInvite }: ContactRowProps) {
  const translate = useTranslate();
  const invited = `\u2713  ${translate('invited')}`;
  return (
    <PersonRow
      name={name}
      hasLine
      action={
        <SmallButton
          name={isInvited ? invited : translate('invite')}
          look={isInvited ? 'grey' : 'blue'}
          disabled={isInvited}
          onPress={onInvite}
        />
      }
    />
  );
}

/** The contacts as the server has last answered, and the ways to ask anew. */
function useInvitableContacts() {
  const translate = useTranslate();
  const { getContacts, syncContacts } = useFriendsContext();
  const answered = useAppSelector((state) => state.FriendsReducer.contactSyncRes?.data);
  const ownPhone = useAppSelector((state) => state.ProfileReducer.profileDetails?.data?.phone as string | undefined);
  const isRunning = useIsRunning(friendsActions, 'contactSync');
  const [isPulled, setIsPulled] = useState(false);
  // An answer without anybody leaves the list as it was.
  const kept = useRef<readonly Contact[]>([]);
  if (answered?.length) kept.current = answered;
  const held = kept.current;
  const contacts = useMemo(() => invitable(held, ownPhone), [held, ownPhone]);

  useEffect(() => {
    syncContacts(contacts);
  }, [contacts, syncContacts]);
  useStatus(
    'InviteFriendsForCampaign',
    'FriendsReducer',
    (status, { contactSyncRes }) => {
      if (status !== 'Friends/contactSyncSuccess') return;
      if (!contactSyncRes?.data?.length) showErrorAlert(translate('contact list is empty'));
    },
    { whileFocused: true },
  );

  async function refresh() {
    setIsPulled(true);
    await getContacts().catch(() => false);
    setIsPulled(false);
  }

  return { contacts, isLoading: isRunning, isRefreshing: isPulled, load: getContacts, refresh };
}

/** The numbers that have been invited. The second invitation redeems the first milestone. */
function useInvitees(): readonly string[] {
  const store = useAppStore();
  const invitees = useAppSelector((state) => state.PromoReducer.campaignDetailsRes?.invitees) ?? [];

  const redeemFirst = useCallback(() => {
    const { status, campaignDetailsRes } = store.getState().PromoReducer;
    if (status !== 'Promo/getCampaignDetailsSuccess' || campaignDetailsRes?.totalInvitationSent !== 2) return;
    store.dispatch(promoActions.redeemCampaignRewardsRequest({ milestone: 'milestone_1' }));
  }, [store]);
  useEffect(redeemFirst, [redeemFirst]);
  useStatus('InviteFriendsForCampaign', 'PromoReducer', redeemFirst, { whileFocused: true });
  return invitees;
}
