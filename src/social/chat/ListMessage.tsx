/*
 * Lists the golfer's chats and friends, finds them by name and opens or creates a room on a press.
 * Rooms come in two ways: whole, from a request made on each focus and each reconnection, and
 * singly, from a realtime event that withRoom works into the list. The text in the search field
 * and the filter that is applied are separate states, which only searchFor and the focus effect
 * set together.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { SocketSservice } from '@/api/SocketSservice';
import { whenConnected } from '@/core/connectionrequest';
import { useNavigation } from '@/core/navigation';
import { useTranslate } from '@/i18n/Localization';
import { RoomRow } from '@/social/chat/RoomRow';
import { foundRooms, withRoom } from '@/social/chat/rooms';
import { useRealtime, useReconnection } from '@/social/realtime';
import type { ChatRoom } from '@/store/chat/records';
import { chatActions } from '@/store/chat/slice';
import { useAppSelector } from '@/store/hooks';
import { useRequest } from '@/store/requestHooks';
import { Header, Icons, List, Page, PageTitle, personRowHeight, SearchField } from '@/ui';

/** Before a new room opens, in milliseconds. */
const ROOM_READY = 1000;

/** The golfer's chats, and the friends with whom there is none yet. */
export function ListMessage() {
  const translate = useTranslate();
  const navigation = useNavigation();
  const golferId = useAppSelector((state) => state.ProfileReducer.profileDetails?.data?._id) ?? '';
  const [rooms, setRooms] = useState<readonly ChatRoom[]>([]);
  const [search, setSearch] = useState('');
  // A room that changes shows whatever was searched for: the whole list stands until the text changes.
  const [filter, setFilter] = useState('');
  function searchFor(text: string) {
    setSearch(text);
    setFilter(text);
  }

  const list = useRequest(chatActions, 'chatUserList', {
    success: ({ chatUserListRes }) => setRooms(chatUserListRes?.data ?? []),
  });
  // Taken out by itself for the effect below: depending on the whole list object would run the
  // effect again, and wipe the search, whenever that object changed.
  const { send: load } = list;
  useFocusEffect(
    useCallback(() => {
      setSearch('');
      setFilter('');
      whenConnected(() => load());
    }, [load]),
  );
  useReconnection(() => load());
  useRealtime<ChatRoom>(golferId && SocketSservice.events.newChat + golferId, (room) => {
    setRooms((now) => withRoom(now, room));
    setFilter('');
  });

  const creation = useRequest(chatActions, 'createChatRoom', {
    whileFocused: true,
    // An answer without data opens nothing. A new room is passed on as its bare id, while open
    // passes a whole room.
    success({ createChatRoomResponse: created }) {
      if (created?.data) {
        setTimeout(() => navigation.navigate('ChatScreen', { _data: created.data._id ?? '' }), ROOM_READY);
      }
    },
  });
  const { send: create } = creation;
  // A room_name marks a chat that exists and opens at once. Without one a room is created with
  // user_id, or with _id if that is missing; with neither the press does nothing.
  const open = useCallback(
    (room: ChatRoom) => {
      if (room.room_name) navigation.navigate('ChatScreen', { _data: room });
      else if (room.user_id || room._id) whenConnected(() => create({ with_id: room.user_id || room._id }));
    },
    [navigation, create],
  );
  const renderRow = useCallback(
    (room: ChatRoom, index: number) => <RoomRow room={room} hasLine={index > 0} onOpen={open} />,
    [open],
  );

  function goBack() {
    if (navigation.canGoBack()) navigation.goBack();
    else navigation.navigate('Summary');
  }

  // Known chats can be opened at once, also where no answer comes.
  const isFirst = list.busy && rooms.length === 0;
  // Null rows mean that the first answer is still awaited, which is not the same as an empty
  // result.
  return (
    <Page body="list" busy={isFirst || creation.busy} header={<Header onPress={goBack} />}>
      <PageTitle second={translate('messages')} picture={Icons.messages_new_icon} />
      <SearchField value={search} onChangeText={searchFor} placeholder={translate('search name here')} />
      <List
        rows={isFirst ? null : foundRooms(rooms, filter)}
        keyOf={({ _id }) => _id}
        renderRow={renderRow}
        rowHeight={personRowHeight()}
        empty={translate('No Message Found')}
      />
    </Page>
  );
}
