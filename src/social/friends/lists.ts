import { useCallback, useMemo, useState } from 'react';
import { whenConnected } from '@/core/connectionrequest';
import { checkContacts, type KnownContact, keptContacts } from '@/social/contacts';
import { findContacts, listedContacts, type Person } from '@/social/friends/listedPeople';
import { useReconnection } from '@/social/realtime';
import { ask } from '@/store/appStore';
import type { Contact, Friend } from '@/store/friends/records';
import { friendsActions } from '@/store/friends/slice';
import { useAppSelector } from '@/store/hooks';
import { useIsRunning, useRequest } from '@/store/requestHooks';
import { useServerSearch } from '@/ui';

const nobody: Friend[] = [];

/** What a tab lists. */
type PeopleList = {
  /** Null until the first attempt to load them has ended, however it did. */
  rows: readonly Person[] | null;
  /** They are on the way. */
  isLoading: boolean;
  /** Ends once they are here. */
  load: () => Promise<void>;
};

/**
 * The phone book as the server last answered it: what is kept on the phone shows at once. `others` stand among the
 * contacts unless they are there already.
 */
export function usePhoneBook(others: readonly Contact[] = nobody) {
  const ownPhone = useAppSelector((state) => state.ProfileReducer.profileDetails?.data?.phone as string | undefined);
  const [known, setKnown] = useState<readonly KnownContact[] | null>(null);
  const [isLoading, setIsLoading] = useState(false);
  const [text, setText] = useState('');

  const check = useCallback(async () => {
    setIsLoading(true);
    const answered = await checkContacts();
    if (answered) setKnown(answered);
    setIsLoading(false);
  }, []);
  const showKept = useCallback(async () => {
    const kept = await keptContacts();
    setKnown((shown) => shown ?? kept);
    return kept.length > 0;
  }, []);
  const load = useCallback(async () => {
    // The golfer decides when the phone book goes to the server for the first time.
    if (await showKept()) await check();
  }, [showKept, check]);

  const isImported = Boolean(known?.length);
  const contacts = useMemo(() => known && listedContacts([...known, ...others], ownPhone), [known, others, ownPhone]);
  const rows = useMemo(() => contacts && findContacts(contacts, text), [contacts, text]);
  return {
    rows: isLoading && !isImported ? null : rows,
    isLoading,
    showKept,
    load,
    /** There are contacts of the phone in the list. */
    isImported,
    check,
    text,
    setText,
  };
}

/** The golfer's friends, who asked to become one, and whom the golfer has blocked. */
export function useFriendLists() {
  return {
    my_friends: usePeople(
      'friendsList',
      useAppSelector((state) => state.FriendsReducer.friendsListRes),
    ),
    friend_request: usePeople(
      'frdRequestList',
      useAppSelector((state) => state.FriendsReducer.frdRequestListRes),
    ),
    block_friends: usePeople(
      'friendBlockList',
      useAppSelector((state) => state.FriendsReducer.friendBlockListRes),
    ),
  };
}

function usePeople(
  name: 'friendsList' | 'frdRequestList' | 'friendBlockList',
  answer: { data?: Friend[] } | null,
): PeopleList {
  const isLoading = useIsRunning(friendsActions, name);
  const [hasAsked, setHasAsked] = useState(false);
  const load = useCallback(async () => {
    await whenConnected(() => ask(friendsActions[`${name}Request`]()));
    setHasAsked(true);
  }, [name]);
  useReconnection(load, { unless: !hasAsked || isLoading || answer !== null });
  const rows = answer ? (answer.data ?? nobody) : hasAsked && !isLoading ? nobody : null;
  return { rows, isLoading, load };
}

/** Golfers whom the server finds by a name or number. */
export function useGolferSearch() {
  const [found, setFound] = useState<readonly Friend[] | null>(null);
  const { busy, send } = useRequest(friendsActions, 'searchFriends', {
    success: ({ searchFriendsRes }) => setFound(searchFriendsRes?.data ?? []),
  });
  const ask = (value: string) => whenConnected(() => send({ value }));
  const { field, isWaiting, reset } = useServerSearch({ leastLength: 3, ask, onTooShort: () => setFound(null) });
  const text = field.value.trim();
  const isAsked = text.length >= 3;

  return {
    field,
    /** Null while there is nothing to look for. */
    rows: isAsked ? found : null,
    isLoading: isAsked && (isWaiting || busy),
    load: async () => {
      if (isAsked) await ask(text);
    },
    clear() {
      reset();
      setFound(null);
    },
  };
}
