/*
 * Draws one person of a list and picks the control that fits the tab, the purpose of the page and
 * the person's standing. A press names a RowAction, which the page carries out; only adding or
 * removing a player and removing a guest change the round from here. Those buttons read the round
 * through useRound. Who is invited to a leaderboard comes through the Invited context, so a change
 * reaches the buttons even where the row itself isn't drawn anew.
 */
import { type ComponentProps, createContext, useContext } from 'react';
import { Image, Pressable, StyleSheet, View } from 'react-native';
import { setPhoneNoPatternRight } from '@/core/Utils';
import { translate as translateNow, useTranslate } from '@/i18n/Localization';
import { golferId, nameOf, type Person } from '@/social/friends/listedPeople';
import type { Purpose } from '@/social/friends/tabs';
import { friendsOperations } from '@/social/friendsContext';
import { invitedPlayers, isInvited } from '@/social/invitations/invitedPlayers';
import { guestWith, handleSelect, isPlaying, removeGuest, useRound } from '@/social/players/choosing';
import type { FriendsTab } from '@/social/routes';
import { Icons, normalize, PersonRow, SmallButton, useBusyPress, useTheme } from '@/ui';

/** What a row asks the page for. */
export type RowAction =
  | 'show'
  | 'menu'
  | 'add'
  | 'accept'
  | 'decline'
  | 'unblock'
  | 'invite'
  | 'addGuest'
  | 'invitePlayer'
  | 'withdrawPlayer';

/** Who is invited to the leaderboard. */
export const Invited = createContext(invitedPlayers([]));

type FriendRowProps = {
  person: Person;
  tab: FriendsTab;
  purpose: Purpose;
  hasLine: boolean;
  /** Ends once that is done. */
  onAct: (action: RowAction) => unknown;
};

/** Somebody in a list, with what can be done about them. */
export function FriendRow(props: FriendRowProps) {
  const { person, tab, hasLine, onAct } = props;
  // The written form wins over the formatted digits. The number also stands in for a missing name,
  // and the note then stays empty so that it isn't shown twice.
  const phone = person.written || setPhoneNoPatternRight(person.phone);
  const name = nameOf(person) || phone;
  // The profile is looked up by user_id, so a friend without one gets no press handler, like
  // somebody who isn't a friend.
  const canShow = person.status === 'friend' && Boolean(person.user_id);
  return (
    <PersonRow
      name={name}
      note={tab === 'contacts' && name !== phone ? phone : ''}
      picture={person.profile_image}
      hasLine={hasLine}
      onPress={canShow ? () => onAct('show') : undefined}
      action={<ActionView {...props} />}
    />
  );
}

function ActionView({ person, tab, purpose, onAct }: FriendRowProps) {
  const translate = useTranslate();
  const part = { person, onAct };
  // The order of the cases matters. Blocked people can only be unblocked, whatever the purpose. A
  // received request can be answered even while choosing for a round, but not while inviting to a
  // leaderboard, because that case comes first.
  if (tab === 'block_friends') {
    return <ActionButton name={translate('unblock')} onPress={() => onAct('unblock')} />;
  }
  if (purpose === 'leaderboard') return <InvitationButton {...part} />;
  if (purpose === 'friends' || person.status === 'request_received') return <FriendButtons {...part} />;
  // What is left is choosing for a round: somebody with a golfer id goes in as a player, anybody
  // else as a guest.
  return golferId(person) ? <PlayerButton person={person} /> : <GuestButton {...part} />;
}

type ButtonProps = Pick<FriendRowProps, 'person' | 'onAct'>;

function FriendButtons({ person, onAct }: ButtonProps) {
  const translate = useTranslate();
  // Gives back a press handler and passes on what onAct returns, which ActionButton needs to know
  // when the work is over.
  const act = (action: RowAction) => () => onAct(action);
  switch (person.status) {
    case 'request_sent':
      return <SmallButton look="grey" disabled name={translate('request sent')} />;
    case 'friend':
      return <MenuButton name={person.name} onPress={act('menu')} />;
    case 'request_received':
      return (
        <View style={[styles.buttons, { gap: normalize(8) }]}>
          <SmallButton look="framed" name={translate('decline')} onPress={act('decline')} />
          <ActionButton name={translate('accept')} onPress={act('accept')} />
        </View>
      );
    // Without any tie so far, a golfer with an account can be asked to be friends; somebody
    // without one can only be invited.
    default:
      return person.is_user ? (
        <ActionButton name={translate('add friend')} onPress={act('add')} />
      ) : (
        <ActionButton name={translate('invite')} onPress={act('invite')} />
      );
  }
}

/** Turns until what it began has ended. */
function ActionButton({ name, onPress, look }: Pick<ComponentProps<typeof SmallButton>, 'name' | 'onPress' | 'look'>) {
  // The result of onPress has to be returned: it is the promise that the busy state lasts for.
  return <SmallButton name={name} look={look} {...useBusyPress(() => onPress?.())} />;
}

function MenuButton({ name, onPress }: { name: string; onPress: () => void }) {
  const { text } = useTheme();
  // hitSlop fills the touch area up to 44: a side of 20 gets (44 - 20) / 2 = 12 more on each edge.
  const side = normalize(20);
  return (
    <Pressable
      role="button"
      aria-label={`${name}...`}
      aria-haspopup="menu"
      onPress={onPress}
      hitSlop={(44 - side) / 2}
      style={({ pressed }) => [{ paddingHorizontal: normalize(4) }, pressed && styles.pressed]}
    >
      <Image source={Icons.three_dots} resizeMode="contain" tintColor={text} style={{ width: side, height: side }} />
    </Pressable>
  );
}

const ASKED = 'Player invited. Player must accept invite from their Corvane GAME account';

function PlayerButton({ person }: { person: Person }) {
  const translate = useTranslate();
  const plays = useRound(() => isPlaying(person));
  // The toast depends on what handleSelect returns; a falsy result leaves the press without a
  // message.
  const toggle = () => handleSelect(person) && friendsOperations.centerToast(ASKED);
  return <SmallButton look={plays ? 'grey' : 'blue'} name={translate(plays ? 'remove' : 'add')} onPress={toggle} />;
}

function GuestButton({ person, onAct }: ButtonProps) {
  const translate = useTranslate();
  // Guests have no golfer id, so the phone number finds them. Removing takes the guest found here,
  // not the person of the row.
  const guest = useRound(() => guestWith(person.phone));
  if (guest) return <SmallButton look="grey" name={invitedName()} onPress={() => removeGuest(guest)} />;
  return <SmallButton name={translate('invite')} onPress={() => onAct('addGuest')} />;
}

function InvitationButton({ person, onAct }: ButtonProps) {
  const translate = useTranslate();
  const invited = useContext(Invited);
  if (isInvited(person, invited)) {
    // The two keys make React mount a new button when the invitation comes or goes, so the busy
    // state of inviting isn't carried over to withdrawing.
    return <ActionButton key="withdraw" look="grey" name={invitedName()} onPress={() => onAct('withdrawPlayer')} />;
  }
  // A golfer with an id is invited at once; for others addGuest opens the form first.
  const action = golferId(person) ? 'invitePlayer' : 'addGuest';
  return <ActionButton key="invite" name={translate('invite')} onPress={() => onAct(action)} />;
}

/** Of a button that takes the invitation back. */
const invitedName = () => `✓  ${translateNow('invited')}`;

const styles = StyleSheet.create({ buttons: { flexDirection: 'row' }, pressed: { opacity: 0.6 } });
