import { useState } from 'react';
import type { Routes } from '@/core/navigation';
import { type Phrase, useTranslate } from '@/i18n/Localization';
import { wordCapitals } from '@/i18n/wordCapitals';
import type { FriendsTab } from '@/social/routes';

export type Opened = NonNullable<Routes['Friends']>;

/** What the page is for: friends as such, who plays a round, or who takes part in a leaderboard. */
export type Purpose = 'friends' | 'round' | 'leaderboard';

export function purposeOf({ onlyInvite, viewMode }: Opened): Purpose {
  if (onlyInvite) return 'leaderboard';
  return viewMode === 'add_friend' || viewMode === 'invite_friend' ? 'round' : 'friends';
}

const names: Record<FriendsTab, Phrase> = {
  contacts: 'contacts',
  invite_friend: 'invite friends',
  my_friends: 'my friends',
  friend_request: 'friend requests',
  block_friends: 'block friends',
};

/** The tabs for which the page was opened, all of them unless told otherwise. */
export function useTabs({ activeTab, tabDisplay }: Opened) {
  const translate = useTranslate();
  const all = Object.entries(names).map(([id, txt]) => ({ id: id as FriendsTab, txt: wordCapitals(translate(txt)) }));
  const tabs = (tabDisplay?.length ? tabDisplay : all).map(({ id, txt }) => ({ value: id, label: txt }));
  const first = (tabs.find(({ value }) => value === activeTab) ?? tabs[0])?.value ?? 'contacts';
  const [tab, setTab] = useState(first);
  return { tabs, tab, setTab };
}
