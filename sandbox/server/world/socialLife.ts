/*
 * Fills a new world with ties between its golfers: friendships, a group round, leaderboards,
 * chats, notifications and a campaign. Shared things are returned as lists for the caller, while
 * handicaps, joined rounds, notifications and the campaign are written straight onto the golfers
 * passed in. Order matters: the notifications point at friendships, the team and a leaderboard, so
 * those are made first. Times of messages and news are counted back from the moment of the call,
 * so they are equally fresh whenever the world begins.
 */
import dayjs from 'dayjs';
import type { Campaign } from './campaigns';
import { roomId, type WorldRoom } from './chats';
import { courses, type WorldCourse } from './courses';
import { firstTournaments } from './firstTournaments';
import type { Friendship } from './friendships';
import { type Golfer, homeCourse } from './golfers';
import { type News, newNotification } from './notifications';
import { invitationTo, joinRound, type Team } from './teams';
import type { WorldTournament } from './tournaments';
import { idOf } from './variation';

type SocialLife = {
  friendships: Friendship[];
  rooms: WorldRoom[];
  teams: Team[];
  tournaments: WorldTournament[];
};

/** What the regular golfer and the others have to do with each other when the world begins. */
export function socialLife(regular: Golfer, others: Golfer[]): SocialLife {
  // The cast takes at least six golfers in this order for granted; with fewer, a name below would
  // be undefined and reading its profile would throw. Further ones would only get a course and a
  // handicap here.
  const [ada, tomas, priya, owen, yuki, lena] = others as [Golfer, Golfer, Golfer, Golfer, Golfer, Golfer];
  for (const [index, { profile }] of others.entries()) {
    // Handicaps rise evenly: index 2 gets 8.2 + 7.8, shown as "16.0".
    const handicap = 8.2 + index * 3.9;
    // The sixth golfer is back at the first course, as 5 % 5 is 0.
    const course = courses[index % 5] as WorldCourse;
    const known = { handicap, handicap_display: handicap.toFixed(1), has_handicap: true };
    const usga_details = { ghin: String(1_000_011 + index), is_connected: index % 2 === 0 };
    Object.assign(profile, homeCourse(course), known, { usga_details });
  }

  const friends = [ada, tomas, priya, owen];
  // The golfer who asked stands first, so lena and yuki have open requests to the regular golfer,
  // which the news below looks up.
  const friendships = [
    ...friends.map((friend) => friendship(friend, regular, true)),
    friendship(ada, priya, true),
    friendship(tomas, owen, true),
    friendship(lena, regular, false),
    friendship(yuki, regular, false),
  ];
  const team: Team = {
    _id: idOf('team'),
    code: 'CV_5A7E2B90',
    createdBy: ada.profile._id,
    course: 0,
    teeBoxOrder: 2,
  };
  // The host joins like everyone else. The regular golfer stays out, since answerInvitation
  // refuses members and the invitation in the news could not be accepted.
  joinRound(team, ada);
  joinRound(team, priya);

  const tournaments = firstTournaments(regular, ada, tomas, priya, owen, yuki);
  // The third one must be the leaderboard that starts today, because the news announces it as
  // such.
  const [, , today] = tournaments as [WorldTournament, WorldTournament, WorldTournament];
  regular.notifications = newsFor(regular, { ada, yuki, lena }, friendships, team, today);
  regular.campaign = campaignInTheMiddle();
  return { friendships, rooms: chats(regular, ada, tomas, priya), teams: [team], tournaments };
}

function friendship(from: Golfer, to: Golfer, accepted: boolean): Friendship {
  const [one, other] = [from.profile._id, to.profile._id];
  // Both ids go into the text in order, so a request the other way round gets another text.
  return { _id: idOf(`friendship of ${one} and ${other}`), from: one, to: other, accepted, blockedBy: [] };
}

function newsFor(
  regular: Golfer,
  { ada, yuki, lena }: Record<'ada' | 'yuki' | 'lena', Golfer>,
  friendships: Friendship[],
  team: Team,
  today: WorldTournament,
) {
  // Both notices about reports name a course from here, so the regular golfer needs at least two
  // rounds, the latest first.
  const [lastRound, earlierRound] = regular.rounds;
  // friend_id holds the id of the friendship, not of the golfer; accepted ones are passed over, so
  // it points at the request that is still open.
  const asks = ({ profile }: Golfer): News => ({
    notification_type: 'friend_request_received',
    title: `${profile.first_name} ${profile.last_name} wants to be your friend`,
    icon: String(profile.profile_image),
    priority: 'high',
    notification_data: { friend_id: friendships.find(({ from, accepted }) => from === profile._id && !accepted)?._id },
  });
  // Each entry needs hours of its own, since they also make up the text for its id.
  const news: [hoursAgo: number, News][] = [
    [1, invitationTo(team, ada, courses[team.course]?.courseName ?? '')],
    [
      3,
      {
        notification_type: 'tournament_start',
        title: `${today.tournament_name} starts today`,
        description: `Your code is ${today.invitation_code}.`,
        priority: 'high',
      },
    ],
    [
      4,
      {
        notification_type: 'tournament_start',
        title: 'The Club Scramble starts today',
        description: 'Name your team. Your code is SCRAMBLE.',
        isView: true,
      },
    ],
    [5, asks(yuki)],
    [
      20,
      {
        notification_type: 'post_round_notification',
        title: 'Your round report is ready',
        description: `Shall we send you the report of ${lastRound?.courseName}?`,
        notification_data: { round_id: lastRound?._id, view_now: false },
      },
    ],
    [50, asks(lena)],
    [
      70,
      {
        notification_type: 'promo_notification',
        title: 'Play with Tamsel',
        description: 'Invite your friends and win a round for four.',
        isView: true,
      },
    ],
    [
      120,
      {
        notification_type: 'screen',
        title: 'Your rewards are waiting',
        description: 'See what your invitations have earned.',
        notification_data: { screen: 'CampaignTracker' },
        isView: true,
      },
    ],
    [
      200,
      {
        notification_type: 'post_round_notification',
        title: 'Your round report is ready',
        description: `${earlierRound?.courseName}`,
        notification_data: { round_id: earlierRound?._id, view_now: true },
        isView: true,
      },
    ],
    [
      300,
      {
        notification_type: 'link',
        title: 'New in the shop',
        description: 'Clips and cases for your devices.',
        notification_data: {
          link_ios: 'https://shop.corvane.example/accessories',
          link_android: 'https://shop.corvane.example/accessories',
        },
        isRead: true,
        isView: true,
      },
    ],
  ];
  return news.map(([hoursAgo, each]) =>
    newNotification({ ...each, _id: idOf(`news of ${hoursAgo}`), createdAt: before({ hours: hoursAgo }) }),
  );
}

function before({ hours = 0, minutes = 0 }: { hours?: number; minutes?: number }): string {
  return dayjs().subtract(hours, 'hour').subtract(minutes, 'minute').toISOString();
}

/** The first two rewards are reached, the second is still to be redeemed. */
function campaignInTheMiddle(): Campaign {
  // Indexes 0 to 10 have accepted, which makes eleven; the last three are still open. Padding
  // keeps the phone numbers equally long.
  return {
    invited: Array.from({ length: 14 }, (_, index) => ({
      countryCode: '+1',
      phone: `21755502${String(index).padStart(2, '0')}`,
      accepted: index < 11,
    })),
    redeemed: ['milestone_1', 'milestone_2'],
  };
}

/** Enough with the first friend for a second page. */
const longTalk = [
  'Are you free on Saturday?',
  'Yes, but not before nine.',
  'I could ask for a tee time at Heron Bend.',
  'Heron Bend is fine. Just us two?',
  'Tomas wants to come, and maybe Priya.',
  'Then we are four. Good.',
  'Tee time is 9:40.',
  'See you there.',
  'Bring your new driver!',
  'It goes far. Not straight, but far.',
  'Ha. As long as it goes.',
  'What did you have in the end?',
  '86, with two balls in the river.',
  'I had 81. My best this year!',
  'Congratulations! Dinner is on you.',
  'Deal.',
  'Did you see the cup on the leaderboard?',
  'I made it. You are on the list.',
  'Great, who else is in?',
  'Tomas, Priya and Owen. Yuki has not answered.',
  'Two rounds?',
  'Two rounds, Alder Hollow first.',
  'Then I practise my putting.',
  'You should.',
  'Alder Hollow today at four? I have sent you an invitation.',
];

function chats(regular: Golfer, ada: Golfer, tomas: Golfer, priya: Golfer): WorldRoom[] {
  return [
    talk(regular, ada, longTalk, 3),
    talk(regular, tomas, ['Good round yesterday!', 'Thanks, you too.', 'Are you in for the Twilight?'], 9),
    talk(regular, priya, ['Look at this view: https://courses.example/alder-hollow', ''], 30),
  ];
}

/** The two write in turn, the friend first; only the friend's last word is unread. */
function talk(regular: Golfer, friend: Golfer, texts: string[], hoursAgo: number): WorldRoom {
  const members: WorldRoom['members'] = [regular.profile._id, friend.profile._id];
  const _id = roomId(...members);
  // With an odd number of texts the friend has the last word and it is unread; with an even number
  // the regular golfer has it and everything is seen. Times lie 47 minutes apart: of three texts
  // the first is 141 minutes before hoursAgo, the last 47.
  const messages = texts.map((text, index) => {
    const writer = index % 2 ? regular : friend;
    return {
      _id: idOf(`message ${index} of ${_id}`),
      custom_id: `${index}${_id}`,
      from_id: writer.profile._id,
      text,
      createdAt: before({ hours: hoursAgo, minutes: (texts.length - index) * 47 }),
      files: text ? [] : [{ file: `courseimage_${courses[0]?.id_course}_light_mode.jpeg` }],
      seen: index < texts.length - 1 || writer === regular,
    };
  });
  // Texts are listed oldest first, the room holds its messages newest first. The room is 60 days
  // old, which puts its start before each of these talks.
  return { _id, members, createdAt: before({ hours: 24 * 60 }), messages: messages.reverse() };
}
