/*
 * Brings the tabs, the phone book, the golfer search, the friend lists and the leaderboard
 * invitations together on one page. The purpose, read from the route's parameters, decides what a
 * row offers, and the shown tab picks the list whose rows and loading state are drawn. A row
 * reports an action with its person, and acts passes it to the hook, dialog or form that carries
 * it out. The menu, the question, the guest form and the profile lie beside the page and are
 * opened by state held here.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useMemo, useState } from 'react';
import { useRoute } from '@/core/navigation';
import { run } from '@/core/run';
import { showErrorAlert } from '@/core/ToastMessage';
import { useLasting } from '@/core/useLasting';
import { useTranslate } from '@/i18n/Localization';
import { FriendMenu, FriendQuestion } from '@/social/friends/FriendDialogs';
import { FriendRow, Invited, type RowAction } from '@/social/friends/FriendRow';
import type { Person } from '@/social/friends/listedPeople';
import { useFriendLists, useGolferSearch, usePhoneBook } from '@/social/friends/lists';
import { purposeOf, useTabs } from '@/social/friends/tabs';
import { useFriendActions } from '@/social/friends/useFriendActions';
import { ViewFriendProfile } from '@/social/friends/ViewFriendProfile';
import { useLeaderboardInvitations } from '@/social/invitations/useLeaderboardInvitations';
import { addGuest, roundGuests, useRound } from '@/social/players/choosing';
import { GuestUserSec } from '@/social/players/GuestUserSec';
import { knownFromSearch, useGuestForm } from '@/social/players/useGuestForm';
import { Card, Empty, Header, Icons, List, MainButton, Page, personRowHeight, SearchField, Segments } from '@/ui';

/** Where a golfer finds people: to be friends with, to play a round with, or to invite to a leaderboard. */
export function Friends() {
  const translate = useTranslate();
  const opened = useRoute<'Friends'>().params ?? {};
  const purpose = purposeOf(opened);
  const { tabs, tab, setTab } = useTabs(opened);
  // Only a round adds its guests to the contacts; for other purposes the phone book gets an empty
  // list.
  const phoneBook = usePhoneBook(useGuestsAsContacts(purpose === 'round'));
  const search = useGolferSearch();
  // The keys are the names of the tabs, which is what lets lists[tab] find the shown one.
  const lists = { contacts: phoneBook, invite_friend: search, ...useFriendLists() };
  const { rows, load, isLoading } = lists[tab];

  // Brings the lists up to date around a friend action: the shown tab, and my_friends as well
  // unless that is the shown one, which would load it twice. The contacts run their check instead
  // of a plain load.
  const friends = useFriendActions(() =>
    Promise.all([
      tab === 'contacts' ? phoneBook.check() : load(),
      tab === 'my_friends' ? undefined : lists.my_friends.load(),
    ]),
  );
  const leaderboard = useLeaderboardInvitations(opened);
  const [profile, setProfile] = useState({ userId: '', isVisible: false });
  const [menuOf, setMenuOf] = useState<Person | null>(null);
  const [isPromptRefused, setIsPromptRefused] = useState(false);
  // The callback names guest inside the call that creates it. That holds only because it runs
  // later, when the form is sent, and not during this call.
  const guest = useGuestForm((invited) => {
    guest.close();
    search.clear();
    // The text typed in the contacts stays, so without this the page would offer once more to add
    // the person who was just invited.
    setIsPromptRefused(true);
    if (purpose === 'leaderboard') {
      leaderboard.inviteGuest(invited);
    } else {
      addGuest(invited);
      showErrorAlert('Guest added successfully', true);
    }
  });

  // The Record type demands an entry for each action, so a new RowAction doesn't compile until it
  // is handled. Results are passed back, because a busy button waits for them.
  const acts: Record<RowAction, (person: Person) => unknown> = {
    show: ({ user_id: userId = '' }) => setProfile({ userId, isVisible: true }),
    menu: setMenuOf,
    add: friends.sendFriendRequest,
    accept: (person) => friends.acceptOrRejectFriendInv(person, true),
    // Accepting happens at once, while declining only raises the question; friends.confirm gets it
    // after a yes.
    decline: (person) => friends.ask({ about: 'decline', person }),
    unblock: friends.handleUnblock,
    invite: friends.sendInvitation,
    addGuest: (person) => guest.open(person),
    invitePlayer: leaderboard.invite,
    withdrawPlayer: leaderboard.withdraw,
  };
  // Rows that haven't changed stand as they are: what they call must stay the same function.
  const act = useLasting((action: RowAction, person: Person) => acts[action](person));
  // lists is a new object at each render. The lasting function hides that from the effect below,
  // which therefore loads when the tab changes and not after every render.
  const loadTab = useLasting((shown: typeof tab) => lists[shown].load());
  useEffect(() => void loadTab(tab), [loadTab, tab]);
  // As act stays the same, only another tab or purpose gives a new renderRow. Depending on acts
  // would draw all rows anew at each render.
  const renderRow = useCallback(
    (person: Person, index: number) => (
      <FriendRow
        person={person}
        tab={tab}
        purpose={purpose}
        hasLine={index > 0}
        onAct={(action) => act(action, person)}
      />
    ),
    [tab, purpose, act],
  );

  // The question about a watch's round made way for this page.
  useFocusEffect(useCallback(() => () => run.set('modalHideShow', true), []));

  const text = tab === 'contacts' ? phoneBook.text : search.field.value;
  // Whether to offer adding somebody as a guest: not where friends are sought, and not after a no.
  // The contacts need two characters, so "p" brings nothing and "pr" does; the search tab waits
  // until no search is running.
  const isPrompted =
    purpose !== 'friends' &&
    !isPromptRefused &&
    (tab === 'contacts' ? text.length > 1 : tab === 'invite_friend' && !search.isLoading);

  function changeText(typed: string) {
    // A no holds for the text it was given to; typing on lets the offer come back.
    setIsPromptRefused(false);
    if (tab === 'contacts') phoneBook.setText(typed);
    else search.field.onChangeText(typed);
  }
  function refusePrompt() {
    setIsPromptRefused(true);
    // Where people were found, a no just hides the offer. With an empty list both texts are
    // cleared too, so the golfer isn't left with a search that found nobody.
    if (rows?.length) return;
    phoneBook.setText('');
    search.clear();
  }

  // While rows is null the list still shows that it is loading, so the offer to import waits until
  // it is there.
  const isImportOffered = tab === 'contacts' && rows !== null && !phoneBook.isImported;
  const importOffer = (
    <Empty text={translate('Please import your contacts to add or invite friends.')}>
      <MainButton name={translate('Import Contacts')} onPress={phoneBook.check} />
    </Empty>
  );
  // The search tab has three wordings: one while it runs, one when it has ended without a hit, and
  // one before there is any result.
  const nothing = {
    contacts: translate('No Friend Found'),
    invite_friend: search.isLoading
      ? `${translate('searching')}...`
      : translate(search.rows ? 'No Friend Found' : 'Search user by their names'),
    my_friends: translate('No Friend Found'),
    friend_request: translate('no pending request found'),
    block_friends: translate('No Friend Found'),
  };

  return (
    <>
      <Page body="list" margin="cards" header={<Header />} busy={friends.isOpeningRoom || leaderboard.busy}>
        <Card isFilling isMain title={translate('friends')} picture={Icons.friendsIcon} busy={friends.isConfirmed}>
          <Segments
            label={translate('friends')}
            segments={tabs}
            shown={tab}
            onShow={(next) => {
              // Another tab starts with the phone book unfiltered and the guest offer allowed
              // again; the text of the golfer search is kept.
              phoneBook.setText('');
              setIsPromptRefused(false);
              setTab(next);
            }}
            scrolling={purpose === 'friends' ? true : 'centred'}
            disabled={tabs.length === 1}
          />
          {(tab === 'invite_friend' || (tab === 'contacts' && phoneBook.isImported)) && (
            <SearchField value={text} onChangeText={changeText} placeholder={translate('search name here')} />
          )}
          <Invited value={leaderboard.invited}>
            <List
              key={tab}
              rows={tab === 'invite_friend' ? (rows ?? []) : rows}
              keyOf={(person, index) => person._id || person.phone || String(index)}
              renderRow={renderRow}
              rowHeight={personRowHeight()}
              empty={isPrompted || isImportOffered ? null : nothing[tab]}
              foot={
                <>
                  {isPrompted && <GuestUserSec onNo={refusePrompt} onYes={() => guest.open(knownFromSearch(text))} />}
                  {isImportOffered && importOffer}
                </>
              }
              isLoadingMore={rows === null && tab !== 'invite_friend'}
              onRefresh={load}
              refreshing={isLoading}
            />
          </Invited>
        </Card>
      </Page>
      <FriendMenu person={menuOf} onClose={() => setMenuOf(null)} onWrite={friends.write} onAsk={friends.ask} />
      <FriendQuestion question={friends.question} onClose={() => friends.ask(null)} onConfirm={friends.confirm} />
      {guest.form}
      <ViewFriendProfile {...profile} onBackdropPress={() => setProfile({ ...profile, isVisible: false })} />
    </>
  );
}

/** Who already plays without an account: they needn't be in the phone book. */
function useGuestsAsContacts(isRound: boolean) {
  const guests = useRound(roundGuests);
  // Keeps the same array until the guests change, so the phone book isn't handed a new list at
  // each render.
  return useMemo(
    () => (isRound ? Object.values(guests).map((guest) => ({ ...guest, is_user: false })) : []),
    [guests, isRound],
  );
}
