/*
 * Checks the chat requests from dispatch to slice against the sandbox server. The table states for
 * each request what must be sent and what the slice must hold afterwards. Two further groups cover
 * requests that run at the same time, and the failures with the toasts they bring.
 */
import { testRequests } from '@sandbox/requestCases';
import { sandboxForTests, signedInStore, toasts, untilEnded, untilStatus } from '@sandbox/testing';
import { ask } from '@/store/appStore';
import { chatActions as actions } from '@/store/chat/slice';

/**
 * Builds the multipart form of an attachment. The custom_id is expected back in the answer, which
 * ties the stored message to the one sent.
 */
const photo = (room_id: string) => {
  const form = new FormData();
  for (const [name, value] of Object.entries({ room_id, text: 'The ninth', custom_id: 'mine-1' })) {
    form.append(name, value);
  }
  form.append('files', new Blob(['a photo'], { type: 'image/jpeg' }), 'ninth.jpg');
  return form;
};

// Cases are functions of the sandbox world, because the ids of rooms and golfers are read from
// there when the case runs.
testRequests('ChatReducer', {
  'the rooms, and the friends without one': () => ({
    request: actions.chatUserListRequest(),
    sends: 'POST chat/list',
    stores: {
      chatUserListRes: {
        data: [
          { room_name: 'Ada Lindqvist', unseen_count: 1, allow_interaction: true, isOnline: false },
          { room_name: 'Tomas Reyes' },
          { room_name: 'Priya Nair', last_message_text: expect.any(String) },
          { name: 'Owen Blackwood', unseen_count: 0 },
        ],
      },
    },
  }),
  'an older page': ({ rooms }) => ({
    request: actions.chatListRequest({ id: rooms[0]?._id ?? '', page: 2 }),
    sends: `GET chat/chats?id=${rooms[0]?._id}&page=2`,
    stores: { prevChatListRes: { data: { data: { page: 2, pages: 2, docs: { length: 5 } }, roomData: {} } } },
  }),
  'a photo': ({ rooms }) => ({
    request: actions.sendAttachmentRequest(photo(rooms[0]?._id ?? '')),
    sends: 'POST chat/attachments',
    body: { room_id: rooms[0]?._id, text: 'The ninth', custom_id: 'mine-1' },
    stores: { sendAttachmentRes: { data: { custom_id: 'mine-1', files: [{ file: expect.any(String) }] } } },
  }),
  'a changed message': ({ rooms }) => {
    // Messages are addressed by their custom_id, which goes out as chat_id.
    const own = rooms[0]?.messages[1]?.custom_id ?? '';
    return {
      request: actions.editChatRequest({ chat_id: own, text: 'You really should.' }),
      sends: 'POST chat/edit',
      body: { chat_id: own, text: 'You really should.' },
      stores: { editChatResponse: { type: 'success' } },
    };
  },
  'a message whose id another phone has chosen': ({ rooms }) => {
    // Written into the world, so that the server knows a message by this id. Its slash must travel
    // as %2F and its percent sign as %25; unescaped, they would alter the path.
    (rooms[0]?.messages[0] as { custom_id: string }).custom_id = '../50%';
    return {
      request: actions.deleteChatRequest('../50%'),
      sends: 'DELETE chat/delete/..%2F50%25',
      stores: { deleteChatResponse: { type: 'success' } },
    };
  },
  'a new room': ({ golfers }) => {
    // Owen is the friend listed without a room in the first case, so a room with him is new.
    const owen = [...golfers.values()].find(({ profile }) => profile.first_name === 'Owen')?.profile._id ?? '';
    return {
      request: actions.createChatRoomRequest({ with_id: owen }),
      sends: 'POST chat/create-room',
      body: { with_id: owen },
      stores: { createChatRoomResponse: { data: { room_name: 'Owen Blackwood', user_id: owen } } },
    };
  },
});

describe('the server', () => {
  const sandbox = sandboxForTests();

  test('answers for each of two rooms that ask at once', async () => {
    await signedInStore(sandbox);
    const ids = sandbox.current.world.rooms.slice(0, 2).map(({ _id }) => _id);
    const answers = ids.map((id) => {
      const request = actions.chatListRequest({ id, page: 1 });
      return ask(request);
    });
    // Promise.all keeps the order of the ids, so the first answer must carry the first room and
    // the second the second. Answers swapped between the two requests would fail here.
    expect(await Promise.all(answers)).toMatchObject(ids.map((_id) => ({ answer: { data: { roomData: { _id } } } })));
  });
});

describe('what the golfer hears', () => {
  const sandbox = sandboxForTests();

  // Each row gives the sandbox's situation, the request, the failure it must end in and the exact
  // toasts.
  test.each([
    ['refuse', actions.chatListRequest({ id: 'x', page: 1 }), 'chatListFailure', ['The sandbox refuses this request.']],
    [
      'refuse',
      actions.createChatRoomRequest({ with_id: 'x' }),
      'createChatRoomFailure',
      ['The sandbox refuses this request.'],
    ],
    ['broken', actions.chatUserListRequest(), 'chatUserListFailure', ['Something went wrong in the sandbox.']],
    ['odd', actions.chatUserListRequest(), 'chatUserListFailure', ['Please connect with internet!']],
    ['odd', actions.chatListRequest({ id: 'x', page: 1 }), 'chatListFailure', ['Please connect with internet!']],
  ])('of "%s" in answer to %j', async (situation, request, failure, told) => {
    // Signing in comes before the situation is played, or it would meet the same trouble.
    const { store } = await signedInStore(sandbox);
    sandbox.play(situation);
    const failed = untilStatus(store, 'ChatReducer', `Chat/${failure}`);
    store.dispatch(request);
    expect((await failed).error).not.toBeNull();
    // The failure may be in the slice before the worker is through, so the toasts are read only
    // after its end. The whole list is compared, so a second toast would fail as well.
    await untilEnded(store, request.type);
    expect(toasts()).toEqual(told);
  });
});
