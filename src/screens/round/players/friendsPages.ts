import type { Routes } from '@/core/navigation';
import { translate } from '@/i18n/Localization';

type FriendsPage = NonNullable<Routes['Friends']>;

const contacts = () => ({ id: 'contacts', txt: translate('contacts') }) as const;
const invited = () => ({ id: 'invite_friend', txt: translate('invite friends') }) as const;
const friends = () => ({ id: 'my_friends', txt: translate('my friends') }) as const;

/** Opens `Friends` for the golfer to choose who plays. */
export function addingPlayers(): FriendsPage {
  return { activeTab: 'my_friends', viewMode: 'add_friend', tabDisplay: [contacts(), invited(), friends()] };
}

/** Opens it to bring along people who aren't friends yet. */
export function invitingFriends(): FriendsPage {
  return { activeTab: 'contacts', viewMode: 'invite_friend', tabDisplay: [contacts(), invited()] };
}
