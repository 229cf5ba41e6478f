/*
 * Shows one chat room with its messages, the field for writing, the menu of a held message and a
 * photo viewer. The outer component works out the room's id, and the inner one joins what the list
 * knew with what has been loaded. Rows report all that the golfer does through a single handler,
 * which changes the menu or the photo, scrolls, or passes the act on to the writing hook. Messages
 * run from newest to oldest, as the inverted list needs.
 */
import { useCallback, useRef, useState } from 'react';
import type { FlatList } from 'react-native';
import { useRoute } from '@/core/navigation';
import { dayName } from '@/core/Utils';
import { useLasting } from '@/core/useLasting';
import { clipboard } from '@/native/clipboard';
import { Composer } from '@/social/chat/Composer';
import { type MenuPlace, type MessageAct, MessageRow } from '@/social/chat/MessageRow';
import type { ShownMessage } from '@/social/chat/outbox';
import { PhotoViewer } from '@/social/chat/PhotoViewer';
import { RoomHeader } from '@/social/chat/RoomHeader';
import { nameOf } from '@/social/chat/thread';
import { useRoom } from '@/social/chat/useRoom';
import { useWriting } from '@/social/chat/useWriting';
import type { ChatMessage, ChatRoom } from '@/store/chat/records';
import { chatActions } from '@/store/chat/slice';
import { useAppSelector } from '@/store/hooks';
import { useIsRunning } from '@/store/requestHooks';
import { Header, List, Page, PageText } from '@/ui';

const NO_LONGER_FRIENDS =
  "You can't reply to this conversation. This conversation has been \n disabled since you are no longer friend with this user.";

/** The messages that two golfers write to each other. */
export function ChatScreen() {
  // The route brings either a bare id or a room record from a list. Anything else ends in an empty
  // id and an empty record.
  const opened = useRoute<'ChatScreen'>().params?._data;
  const listed: Partial<ChatRoom> = typeof opened === 'object' && opened ? opened : {};
  const id = typeof opened === 'string' ? opened : (listed._id ?? '');
  // The same page may be opened anew for another room.
  return <Room key={id} id={id} listed={listed} />;
}

function Room({ id, listed }: { id: string; listed: Partial<ChatRoom> }) {
  const golferId = useAppSelector((state) => state.ProfileReducer.profileDetails?.data?._id) ?? '';
  const { room, messages, loadOlder } = useRoom(id, golferId);
  // Loaded values win over the listed ones, which fill in until the room has come.
  const known = { ...listed, ...room };
  const name = known.room_name ?? known.name ?? '';

  const list = useRef<FlatList<ShownMessage>>(null);
  // The list is inverted, so offset 0 is its bottom end, where the newest message stands.
  const showNewest = () => list.current?.scrollToOffset({ offset: 0, animated: true });
  const writing = useWriting({ room: { ...known, _id: id }, golferId, name, messages, onSent: showNewest });
  // Keeps the message's name and not its index, so the menu stays with its message when new ones
  // move the rows.
  const [menu, setMenu] = useState<{ of: string; place: MenuPlace } | null>(null);
  const [photo, setPhoto] = useState<ChatMessage | null>(null);
  // Kept apart from the photo, so that closing hides the viewer without taking its picture away.
  const [seesPhoto, setSeesPhoto] = useState(false);

  const act = useLasting((what: MessageAct, message: ShownMessage) => {
    const isHeld = what === 'hold' || what === 'hold low';
    // Below the newest messages there is none for it to float over.
    const isLow = what === 'hold low' || messages.indexOf(message) < 2;
    // What waits can be taken back in any case.
    const hasMenu = isHeld && (known.allow_interaction || !message._id);
    // Any act but a permitted hold closes the open menu. A plain hold on the message at index 1
    // gives 'below', one at index 5 gives 'floating'.
    setMenu(hasMenu ? { of: nameOf(message), place: isLow ? 'below' : 'floating' } : null);
    if (what === 'Reply') writing.reply(message);
    if (what === 'Edit') writing.edit(message);
    if (what === 'Copy') clipboard.copy(message.text);
    if (what === 'Send again') writing.sendAgain(message);
    if (what === 'Delete') writing.delete(message);
    if (what === 'see photo') {
      setPhoto(message);
      setSeesPhoto(true);
    }
    if (what === 'find quoted') {
      // Messages still waiting have no id, and without the first check one of them would match a
      // message that quotes nothing. A quoted message that isn't loaded gives -1, and the list
      // stays where it is.
      const index = messages.findIndex(({ _id }) => _id && _id === message.replied_on?._id);
      if (index >= 0) list.current?.scrollToIndex({ index, viewPosition: 0.5 });
    }
  });
  // The message at the next index is the older one, which decides whether a day is shown. The menu
  // is a dependency because opening or closing it changes a row.
  const renderRow = useCallback(
    (message: ShownMessage, index: number) => (
      <MessageRow
        message={message}
        day={dayAbove(message, messages[index + 1])}
        golferId={golferId}
        name={name}
        menu={menu?.of === nameOf(message) ? menu.place : null}
        onAct={act}
      />
    ),
    [messages, golferId, name, menu, act],
  );
  const isLoading = useIsRunning(chatActions, 'chatList');

  // As long as it is unknown whether the room allows writing, the foot stays empty; the notice
  // needs an explicit false.
  return (
    <Page
      body="list"
      header={<Header />}
      foot={
        known.allow_interaction ? (
          <Composer
            draft={writing.draft}
            onChange={writing.update}
            onSend={writing.send}
            onPicture={writing.sendPicture}
            golferId={golferId}
            name={name}
          />
        ) : (
          known.allow_interaction === false && <PageText>{NO_LONGER_FRIENDS}</PageText>
        )
      }
    >
      <RoomHeader room={known} name={name} />
      <List
        ref={list}
        inverted
        rows={messages}
        keyOf={nameOf}
        renderRow={renderRow}
        empty={null}
        onEnd={loadOlder}
        isLoadingMore={isLoading}
      />
      <PhotoViewer message={photo} visible={seesPhoto} onClose={() => setSeesPhoto(false)} />
    </Page>
  );
}

/** The day on which a message was written, unless the one before it was written then too. */
function dayAbove({ createdAt }: ChatMessage, older: ChatMessage | undefined): string | undefined {
  // Of three messages from Monday, Monday and Tuesday, the first and the third get a day. The
  // oldest one loaded has nothing to compare with and shows its day until an older message of the
  // same day is loaded.
  const day = dayName(createdAt);
  return day && day !== (older && dayName(older.createdAt)) ? day : undefined;
}
