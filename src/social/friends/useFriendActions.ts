import { useState } from 'react';
import { postApi } from '@/api/ApiService';
import { whenConnected } from '@/core/connectionrequest';
import { useNavigation } from '@/core/navigation';
import { showErrorAlert } from '@/core/ToastMessage';
import { golferId, type Person } from '@/social/friends/listedPeople';
import { shareApp } from '@/social/sharing';
import { selectSessionToken } from '@/store/auth/selectors';
import { chatActions } from '@/store/chat/slice';
import { friendsActions } from '@/store/friends/slice';
import { useAppStore } from '@/store/hooks';
import { useRequest } from '@/store/requestHooks';
import { jsonHeaders, messageOf } from '@/store/requestWorkers';
import { errorMessage } from '@/store/unAuthorizedAccess';

/** What can't be taken back is asked first. */
export type Question = { about: 'unfriend' | 'block' | 'decline'; person: Person };

/** What the golfer can do about other people; `onDone` is called when the server has done it. */
export function useFriendActions(onDone: () => void) {
  const store = useAppStore();
  const navigation = useNavigation();
  const [question, setQuestion] = useState<Question | null>(null);
  const outcome = { success: onDone };
  const adding = useRequest(friendsActions, 'addFriend', outcome);
  const answering = useRequest(friendsActions, 'friendRequest', outcome);
  const ending = useRequest(friendsActions, 'unfriend', outcome);
  const blocking = useRequest(friendsActions, 'friendBlock', outcome);
  const unblocking = useRequest(friendsActions, 'friendUnBlock', outcome);
  const room = useRequest(chatActions, 'createChatRoom', {
    whileFocused: true,
    success({ createChatRoomResponse }) {
      onDone();
      const id = createChatRoomResponse?.data?._id;
      if (id) navigation.navigate('ChatScreen', { _data: id });
    },
    failure: ({ error }) => showErrorAlert(messageOf(error) || errorMessage(error)),
  });

  /** Sends the words of invitation, and has the server tell the golfer once the number signs up. */
  function sendInvitation({ name, phone }: Person): void {
    shareApp(name);
    const headers = jsonHeaders(selectSessionToken(store.getState()));
    if (phone) postApi('notification/addphone', { phone }, headers).catch(() => undefined);
  }

  function write(person: Person): void {
    if (person.chat_room) navigation.navigate('ChatScreen', { _data: person.chat_room });
    else whenConnected(() => room.send({ with_id: golferId(person) }));
  }

  function acceptOrRejectFriendInv({ _id = '' }: Person, accept: boolean): Promise<void> {
    return whenConnected(() => answering.send({ id: _id, accept }));
  }

  /** The golfer has said yes. */
  function confirm({ about, person }: Question): Promise<void> {
    const { _id = '' } = person;
    if (about === 'decline') return acceptOrRejectFriendInv(person, false);
    return whenConnected(() => {
      if (about === 'unfriend') ending.send(_id);
      else blocking.send(golferId(person));
    });
  }

  return {
    sendFriendRequest: ({ _id = '' }: Person) => whenConnected(() => adding.send(_id)),
    acceptOrRejectFriendInv,
    handleUnblock: ({ _id = '' }: Person) => whenConnected(() => unblocking.send(_id)),
    sendInvitation,
    write,
    question,
    ask: setQuestion,
    confirm,
    /** The server changes how somebody stands to the golfer. */
    isChanging: answering.busy || ending.busy || blocking.busy || unblocking.busy,
    isOpeningRoom: room.busy,
  };
}
