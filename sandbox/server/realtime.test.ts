/*
 * Runs a real sandbox and talks to it as phones do, by websocket and by HTTP. Each test gets a new
 * world, and `phoneOf` gives a golfer's connection to it. The order matters throughout: `next`
 * listens from the moment it is called, so it comes before the action that sets off the event, and
 * its promise is awaited afterwards. Refused socket events are checked by the lines that the
 * sandbox prints.
 */
import { waitFor } from '@testing-library/react-native';
import { io, type Socket } from 'socket.io-client';
import { AppConfig } from '@/core/AppConfig';
import type { GroupGame } from '@/store/friends/records';
import type { Tournament } from '@/store/leaderboard/records';
import { openSession, type Sandbox, startSandbox } from './index';
import type { Golfer } from './world/golfers';
import { teeUp } from './world/teams';

let sandbox: Sandbox;
let printed: string[];
/**
 * Filled by `phoneOf`, so that the cleanup reaches connections that a failed test left open.
 */
const sockets: Socket[] = [];

beforeEach(async () => {
  printed = [];
  // Without a port it takes a free one, so runs don't collide.
  sandbox = await startSandbox({ print: (line) => printed.push(line) });
});
afterEach(async () => {
  // `splice(0)` empties the list as it hands the sockets over. They go before the server does;
  // otherwise the clients would try to reconnect to it.
  for (const socket of sockets.splice(0)) socket.disconnect();
  await sandbox.close();
});

/** The phone of a golfer who is signed in and connected. */
async function phoneOf(golfer: Golfer) {
  // Opens the session directly, which spares the test the login with a code.
  const { token } = openSession(sandbox.world, golfer);
  const socket = io(sandbox.address, {
    transports: ['websocket'],
    forceNew: true,
    auth: { 'x-access-token': token },
    extraHeaders: { platform: 'ios' },
  });
  sockets.push(socket);
  // An event sent before the connection stands would be missed.
  await new Promise<void>((resolve) => socket.on('connect', resolve));
  return {
    id: golfer.profile._id,
    emit: (event: string, payload: unknown) => socket.emit(event, payload),
    /** What the next event of a name brings. */
    next: (event: string) => new Promise((resolve) => socket.once(event, resolve)),
    async ask(request: string, body?: unknown) {
      // "GET friend" becomes a GET of `/api/friend`.
      const [method, path] = request.split(' ');
      const response = await fetch(`${sandbox.address}/api/${path}`, {
        method,
        headers: {
          'content-type': 'application/json',
          'x-access-token': token,
          authorization: AppConfig.ATH,
          platform: 'ios',
          'app-version': AppConfig.VERSION_IOS,
          'os-version': '18',
        },
        body: JSON.stringify(body),
      });
      // `fetch` doesn't reject on an error status, so refusals come back as ordinary answers with
      // the type "error". Without a body, `JSON.stringify` gives undefined and none is sent.
      return response.json();
    },
  };
}

/**
 * The cast hides a name that nobody has; `phoneOf` would then fail on undefined.
 */
const golferNamed = (name: string) =>
  [...sandbox.world.golfers.values()].find(({ profile }) => profile.first_name === name) as Golfer;

test('two friends write, read, change and delete messages', async () => {
  const [miles, ada] = [await phoneOf(sandbox.world.regular), await phoneOf(golferNamed('Ada'))];
  const room = sandbox.world.rooms[0]?._id ?? '';
  // One event brings the message itself, the other the changed entry in Ada's list of chats.
  const [arrived, listed] = [ada.next(`new-msg-${ada.id}`), ada.next(`new-chat-${ada.id}`)];
  const original = sandbox.world.rooms[0]?.messages[0]?._id;
  // The sender picks `custom_id`, and the edit and the deletion below name the message by it.
  miles.emit('message', { text: 'I am in!', room, reply_on: original, custom_id: 'm1' });
  const message = (await arrived) as { _id: string };
  expect(message).toMatchObject({
    custom_id: 'm1',
    room_id: room,
    from_id: miles.id,
    files: [],
    is_seen: false,
    replied_on: { _id: original, to: 'You' },
  });
  expect(await listed).toMatchObject({ _id: room, last_message_text: 'I am in!', unseen_count: 1, isOnline: true });

  const seen = miles.next(`seen${miles.id}`);
  ada.emit('seen', { room });
  expect(await seen).toEqual({ room });

  // Listens before Ada's own attempt as well: had that changed the message, the event would bring
  // "no" and the check below would fail.
  const edited = ada.next(`edit-${ada.id}`);
  expect(await ada.ask('POST chat/edit', { chat_id: 'm1', text: 'no' })).toMatchObject({ type: 'error' });
  await miles.ask('POST chat/edit', { chat_id: 'm1', text: 'I am in, gladly!' });
  // `is_seen` is true by now because Ada has reported the room as seen.
  expect(await edited).toMatchObject({ data: { _id: message._id, text: 'I am in, gladly!', is_seen: true } });

  const deleted = ada.next(`delete-${ada.id}`);
  await miles.ask('DELETE chat/delete/m1');
  expect(await deleted).toEqual({ data: { _id: message._id, room_id: room } });

  const closed = ada.next(`new-chat-${ada.id}`);
  // An entry in the list has an id of its own besides the friend's `user_id`, and declining takes
  // the former.
  const friend = (await miles.ask('GET friend')).data.find(({ user_id }: { user_id: string }) => user_id === ada.id);
  await miles.ask(`GET friend/request/decline/${friend._id}`);
  // Ending the friendship keeps the room but closes it to new messages.
  expect(await closed).toMatchObject({ allow_interaction: false });
  miles.emit('message', { text: 'Hello?', room, custom_id: 'm2' });
  // An emitted event gives nothing to await, so the printed line is polled for. Comparing the
  // whole list also proves that nothing was printed earlier.
  await waitFor(() => expect(printed).toEqual([expect.stringContaining('only write to your friends')]));
});

test('a friendship is asked for, accepted, blocked, opened again and ended', async () => {
  const { newcomer, regular } = sandbox.world;
  const [nora, miles] = [await phoneOf(newcomer), await phoneOf(regular)];
  const friendsOfNora = async () => (await nora.ask('GET friend')).data.map(({ name }: { name: string }) => name);

  const nudge = miles.next(`${miles.id}notification`);
  await nora.ask(`GET friend/add/${miles.id}`);
  expect(await nudge).toMatchObject({ notification_type: 'friend_request_received' });
  // Asking twice is refused while the first request is open.
  expect(await nora.ask(`GET friend/add/${miles.id}`)).toMatchObject({ type: 'error' });
  // `friend_id` names the friendship, not a golfer; accepting, unblocking and declining below all
  // use it.
  const [{ notification_data }] = (await miles.ask('GET notification/list')).data;
  expect(await friendsOfNora()).toEqual([]);
  await miles.ask(`GET friend/request/accept/${notification_data.friend_id}`);
  expect(await friendsOfNora()).toEqual(['Miles Okafor']);

  // Blocking takes the golfer's id, unlike unblocking, which takes the friendship's.
  await miles.ask(`PUT friend/block/${nora.id}`, {});
  expect(await friendsOfNora()).toEqual([]);
  expect(await nora.ask(`GET friend/add/${miles.id}`)).toMatchObject({ type: 'error' });
  await miles.ask(`PUT friend/unblock/${notification_data.friend_id}`, {});
  // Unblocking restores the friendship without a new request.
  expect(await friendsOfNora()).toEqual(['Miles Okafor']);

  // The route that declines a request also ends a friendship that was accepted; Miles is left with
  // his four others.
  await nora.ask(`GET friend/request/decline/${notification_data.friend_id}`);
  expect((await miles.ask('GET friend')).data).toHaveLength(4);
});

test("an invitation to a group's round reaches the phone, and the answer the host", async () => {
  const { regular, newcomer } = sandbox.world;
  const [miles, nora] = [await phoneOf(regular), await phoneOf(newcomer)];
  const invited = nora.next(`${nora.id}gameinvitation`);
  // The sandbox itself serves as the first argument, since it has both `world` and `tell`. The
  // last one is a course's index, here of a course with nine holes.
  const { _id } = teeUp(sandbox, regular, [newcomer], 1);
  expect(await invited).toMatchObject({ notification_data: { team_id: _id } });
  // Until Nora answers, the host is the only member.
  expect((await nora.ask(`GET team/basic/details/${_id}`)).data).toMatchObject({
    totalHoles: 9,
    members: { length: 1 },
  });

  const joined = miles.next(`${miles.id}notification`);
  const answer = { team_id: _id, action: true, holeDetails: [], teeBox: 'Blue', commute: 'WALKING' };
  await nora.ask('POST team/join/action', answer);
  expect(await joined).toMatchObject({ title: 'Nora Whitfield joins your round' });
  expect((await miles.ask(`GET team/details/${_id}?type=all`)).data).toHaveLength(2);

  // A second round shows the order of the list: the newest comes first.
  const next = teeUp(sandbox, regular, [], 0);
  const { data: rounds } = await miles.ask('GET user-golf-round/list');
  expect(rounds.slice(0, 2).map(({ team_id }: GroupGame) => team_id)).toEqual([next._id, _id]);
  // A set drops duplicates, so equal sizes mean that no round is listed twice.
  expect(new Set(rounds.map((round: GroupGame) => round._id)).size).toBe(rounds.length);
  // A round that has only begun is nobody's last score.
  expect((await miles.ask('GET user-golf-round/summary')).stats.lastRound).toBeGreaterThan(0);
});

test('a leaderboard is joined and scored before everybody', async () => {
  const [miles, nora] = [await phoneOf(sandbox.world.regular), await phoneOf(sandbox.world.newcomer)];
  const [cup] = sandbox.world.tournaments;
  const id = cup?._id ?? '';
  // The standings as Nora gets them, fetched anew with each call.
  const standings = async (): Promise<Tournament> =>
    (await nora.ask('POST tournament/checkById', { tournamentId: id })).data;
  const ofNora = async () => (await standings()).members.find(({ user_id }) => user_id === nora.id);

  const invited = nora.next(`${nora.id}_tournamentInvitation`);
  await miles.ask('PUT tournament/leaderboard/add/player', { tournament_id: id, exMember: nora.id });
  await invited;
  // Named after the leaderboard, whereas the invitation's event is named after the golfer.
  const joined = miles.next(`${id}joined`);
  const code = { tournament_code: cup?.invitation_code, passcode: '' };
  await nora.ask('POST tournament/leaderboard/join', { round_sequence: 1, ...code });
  expect(await joined).toMatchObject({ data: { members_details: { _id: nora.id, joined_status: true } } });
  // There is no position before the first score.
  expect(await ofNora()).not.toHaveProperty('pos_data');

  const [round] = (await ofNora())?.rounds ?? [];
  const [hole] = round?.hole_data ?? [];
  // Built on the hole that the server sent, so the score carries that hole's own number and par.
  const score = { ...hole, strokes: 6, putts: 2, roundId: round?._id, tournament_id: id, isCompleted: true };
  const scored = nora.next(`${id}scoreAdded`);
  // Only the host's counts.
  nora.emit('scoreAdd', { roundData: [{ ...score, strokes: 1 }] });
  miles.emit('scoreAdd', { roundData: [score] });
  // TOT counts against par: 6 strokes on a par 4 make 2.
  const pos_data = { TOT: 6 - (hole?.par ?? 0), thru: 1, total_playedHoles: 1 };
  expect(await scored).toMatchObject({
    data: { userId: nora.id, _id: round?._id, playedHoles: 1, roundData: expect.any(Array) },
    pos: { [nora.id]: pos_data },
  });
  // The standings must agree with what the event brought.
  expect(await ofNora()).toMatchObject({ pos_data });
  // Exactly one line: Nora's attempt was refused and Miles' score wasn't.
  expect(printed).toEqual([expect.stringContaining('Only the host')]);
});

test('a code leads to a team that still wants a name', async () => {
  const miles = await phoneOf(sandbox.world.regular);
  const check = (code: string) => miles.ask(`GET tournament/status?invitation_code=${code}`);
  expect(await check('NOWHERE1')).toMatchObject({ type: 'error', message: 'No leaderboard has this code.' });
  const { data } = await check('SCRAMBLE');
  // The empty name tells that the team still has to choose one.
  expect(data).toMatchObject({ tournament_status: true, tournament_type: 'scramble', team_name: '' });
  await miles.ask('POST tournament/update/team', { tournament_id: data.tournament_id, team_name: 'Bogey Men' });
  // The same code now leads to the name, so it was stored with the team.
  expect((await check('SCRAMBLE')).data.team_name).toBe('Bogey Men');
});
