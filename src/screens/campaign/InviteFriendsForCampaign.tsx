/*
 * Lists phone contacts who aren't members yet and sends them, or a guest typed in by hand, an
 * invitation to the campaign. Both ways open the same guest form, whose submission sends the
 * request. A success closes the form and fetches the campaign details again; from that answer the
 * rows learn who is invited, and the hook at the end learns whether the first milestone is due.
 */
import { useCallback, useEffect, useMemo } from 'react';
import { whenConnected } from '@/core/connectionrequest';
import { showErrorAlert } from '@/core/ToastMessage';
import { isSameLine } from '@/core/Utils';
import { useTranslate } from '@/i18n/Localization';
import type { Person } from '@/social/friends/listedPeople';
import { usePhoneBook } from '@/social/friends/lists';
import { nobody, useGuestForm } from '@/social/players/useGuestForm';
import { useAppSelector, useAppStore } from '@/store/hooks';
import { promoActions } from '@/store/promo/slice';
import { useRequest, useStatus } from '@/store/requestHooks';
import {
  Card,
  Empty,
  Header,
  Icons,
  List,
  MainButton,
  Page,
  PersonRow,
  personRowHeight,
  SearchField,
  SmallButton,
  TextLink,
} from '@/ui';

/** Invites contacts who aren't members, and anybody by name and number, to the campaign. */
export function InviteFriendsForCampaign() {
  const translate = useTranslate();
  const phoneBook = usePhoneBook();
  const invitees = useInvitees();

  // Sent only after a successful invitation. Until then the list of invitees is whatever the store
  // already holds.
  const details = useRequest(promoActions, 'getCampaignDetails');
  // The success handler uses guest, which is declared below it. That works because it runs only
  // after an answer, when both constants exist, and guest in turn needs invitation at once.
  const invitation = useRequest(promoActions, 'campaignInvitation', {
    success({ campaignInviteRes }) {
      showErrorAlert(campaignInviteRes?.message);
      guest.close();
      details.send();
    },
  });
  const guest = useGuestForm(
    ({ name, country_code: countryCode, phone }) => whenConnected(() => invitation.send({ name, countryCode, phone })),
    invitation.busy,
  );

  const { rows, showKept } = phoneBook;
  // A null list means the contacts aren't read yet and must stay null: List then shows loading,
  // whereas an empty array brings up the empty text.
  const strangers = useMemo(() => rows?.filter(({ is_user }) => !is_user) ?? null, [rows]);
  // The void drops the call's result, because React accepts only a cleanup function or nothing
  // from an effect.
  useEffect(() => void showKept(), [showKept]);

  const renderContact = (contact: Person) => (
    <ContactRow
      contact={contact}
      // An invitation holds the number without its country's code.
      isInvited={invitees.some((phone) => isSameLine(phone, contact.phone))}
      onInvite={() => guest.open(contact)}
    />
  );
  // The empty list has two meanings. With imported contacts and a search text, nothing matched; in
  // any other case the golfer is offered the import.
  return (
    <>
      <Page header={<Header />} body="list" margin="cards">
        <Card title={translate('friends').toUpperCase()} picture={Icons.friendsIcon} isMain isFilling>
          <TextLink
            name={translate('invite guest player')}
            picture={Icons.rightarrow}
            onPress={() => guest.open(nobody, translate('invite guest player'))}
          />
          <SearchField
            value={phoneBook.text}
            onChangeText={phoneBook.setText}
            placeholder={translate('search name here')}
          />
          <List
            rows={strangers}
            isLoadingMore={strangers === null}
            keyOf={({ phone }) => phone}
            renderRow={renderContact}
            rowHeight={personRowHeight()}
            onRefresh={phoneBook.check}
            refreshing={phoneBook.isLoading}
            empty={
              phoneBook.isImported && phoneBook.text ? (
                translate('no contact found with searched text')
              ) : (
                <Empty text={translate('please import your contacts to invite friends.')}>
                  <MainButton name={translate('Import Contacts')} onPress={phoneBook.check} />
                </Empty>
              )
            }
          />
        </Card>
      </Page>
      {guest.form}
    </>
  );
}

type ContactRowProps = { contact: Person; isInvited: boolean; onInvite: () => void };

/**
 * An invited contact keeps the button as a disabled label with a check mark, so the same person
 * can't be invited twice from the list.
 */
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

/** The numbers that have been invited. The second invitation redeems the first milestone. */
function useInvitees(): readonly string[] {
  // The store itself is needed so that redeemFirst reads the state of the moment, not that of the
  // last render.
  const store = useAppStore();
  // The fallback stands outside the selector. Inside, it would return a new array each time and
  // cause needless redraws.
  const invitees = useAppSelector((state) => state.PromoReducer.campaignDetailsRes?.invitees) ?? [];

  const redeemFirst = useCallback(() => {
    const { status, campaignDetailsRes } = store.getState().PromoReducer;
    // The count is trusted only when details have just arrived, and it must be exactly 2: after 1
    // or 3 invitations nothing is redeemed.
    if (status !== 'Promo/getCampaignDetailsSuccess' || campaignDetailsRes?.totalInvitationSent !== 2) return;
    store.dispatch(promoActions.redeemCampaignRewardsRequest({ milestone: 'milestone_1' }));
  }, [store]);
  // Handles details that were already there when the screen opened; useStatus below handles those
  // that arrive later, while the screen has focus.
  useEffect(redeemFirst, [redeemFirst]);
  useStatus('InviteFriendsForCampaign', 'PromoReducer', redeemFirst, { whileFocused: true });
  return invitees;
}
