import type { Action } from '@reduxjs/toolkit';
import { useState } from 'react';
import { whenConnected } from '@/core/connectionrequest';
import { useNavigation } from '@/core/navigation';
import { useLasting } from '@/core/useLasting';
import { golferId, type Person } from '@/social/friends/listedPeople';
import { sendChange } from '@/social/friends/sendChange';
import { shareApp } from '@/social/sharing';
import { chatActions } from '@/store/chat/slice';
import { friendsActions } from '@/store/friends/slice';
import { useAppDispatch } from '@/store/hooks';
import { useRequest } from '@/store/requestHooks';

/** What can't be taken back is asked first. */
export type Question = { about: 'unfriend' | 'block' | 'decline'; person: Person };

/** What the golfer can do about other people. What changes how they stand ends once `reload` has brought the lists anew. */
export function useFriendActions(reload: () => Promise<unknown>) {
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  const [question, setQuestion] = useState<Question | null>(null);
  const [isConfirmed, setIsConfirmed] = useState(false);
  // The golfer may have gone on to another list meanwhile.
  const reloadShown = useLasting(reload);
  const room = useRequest(chatActions, 'createChatRoom', {
    whileFocused: true,
    success({ createChatRoomResponse }) {
      reload();
      const id = createChatRoomResponse?.data?._id;
      if (id) navigation.navigate('ChatScreen', { _data: id });
    },
  });

  const change = (request: Action) => sendChange(request, reloadShown);

  /** Sends the words of invitation, and has the server tell the golfer once the number signs up. */
  function sendInvitation({ name, phone }: Person): Promise<void> {
    if (phone) dispatch(friendsActions.addPhoneRequest({ phone }));
    return shareApp(name);
  }

  function write(person: Person): void {
    if (person.chat_room) navigation.navigate('ChatScreen', { _data: person.chat_room });
    else whenConnected(() => room.send({ with_id: golferId(person) }));
  }

  function acceptOrRejectFriendInv({ _id = '' }: Person, accept: boolean): Promise<unknown> {
    return change(friendsActions.friendRequestRequest({ id: _id, accept }));
  }

  /** The golfer has said yes. */
  async function confirm({ about, person }: Question): Promise<void> {
    setIsConfirmed(true);
    if (about === 'decline') await acceptOrRejectFriendInv(person, false);
    else if (about === 'unfriend') await change(friendsActions.unfriendRequest(person._id ?? ''));
    else await change(friendsActions.friendBlockRequest(golferId(person)));
    setIsConfirmed(false);
  }

  return {
    sendFriendRequest: ({ _id = '' }: Person) => change(friendsActions.addFriendRequest(_id)),
    acceptOrRejectFriendInv,
    handleUnblock: ({ _id = '' }: Person) => change(friendsActions.friendUnBlockRequest(_id)),
    sendInvitation,
    write,
    question,
    ask: setQuestion,
    confirm,
    /** What the golfer said yes to is on its way. */
    isConfirmed,
    isOpeningRoom: room.busy,
  };
}
