/*
 * Shows a leaderboard handed over whole in the route's params: title, first course, chips, host
 * and the list of players. It sends no request itself, so what it shows is as fresh as the record
 * the caller passed. The host and the heading of the players are the head of the list and scroll
 * with it, and each player's row is drawn by a function outside the component.
 */
import { View } from 'react-native';
import { useRoute } from '@/core/navigation';
import { shorten } from '@/core/Utils';
import { useTranslate } from '@/i18n/Localization';
import { AddFriend } from '@/screens/leaderboard/cards/AddFriend';
import { chipsOf } from '@/screens/leaderboard/cards/chips';
import { HostRow, PlayDays } from '@/screens/leaderboard/cards/HostRow';
import { memberPicture } from '@/screens/leaderboard/cards/LeaderboardCard';
import { LeaderboardTitle } from '@/screens/leaderboard/cards/LeaderboardTitle';
import type { TournamentMember } from '@/store/leaderboard/records';
import { Card, CardTitle, Chips, Empty, Header, List, normalize, Page, PersonRow, profilePicture } from '@/ui';

/** The most letters that show of the host's and of a player's name. */
const HOST = 23;
/**
 * Counts the letters of both names without the blank, whereas the cut itself counts the blank as
 * well.
 */
const PLAYER = 15;

/** A leaderboard that is still to come, with its players. */
export function MyLeaderboard() {
  const translate = useTranslate();
  const { tournamentData: tournament } = useRoute<'MyLeaderboard'>().params ?? {};
  if (!tournament) return <Page header={<Header />} />;
  const { tournament_name, course_info, admin_details: host, start_dt, end_dt } = tournament;
  // The note under the title names the course of the first round alone; the chips tell how many
  // rounds there are.
  const first = course_info?.[0];
  const members = tournament.members ?? [];
  return (
    <Page body="list" margin="cards" header={<Header />}>
      <LeaderboardTitle
        name={tournament_name}
        note={[first?.courseName, first?.courseCity].filter(Boolean).join(', ')}
      />
      <Chips labels={chipsOf(tournament).map(({ label }) => label)} />
      <Card isFilling>
        <List
          rows={members}
          keyOf={({ _id }, index) => _id ?? String(index)}
          renderRow={renderPlayer}
          empty={<Empty text={translate('no member invited')} />}
          head={
            <View style={{ gap: normalize(20), paddingBottom: normalize(8) }}>
              <HostRow name={host?.full_name ?? ''} picture={profilePicture(host?.profile_image)} most={HOST}>
                <PlayDays start_dt={start_dt} end_dt={end_dt} />
              </HostRow>
              {members.length > 0 && <CardTitle title={translate('players')} />}
            </View>
          }
        />
      </Card>
    </Page>
  );
}

/**
 * Stands outside the component because it needs nothing from it, and so stays the same function
 * from render to render. The friend button goes by `user_id`, which a guest without an account
 * lacks.
 */
const renderPlayer = (member: TournamentMember, index: number) => (
  <PersonRow
    name={playerName(member)}
    picture={memberPicture(member)}
    hasLine={index > 0}
    action={<AddFriend golferId={member.user_id} />}
  />
);

/** The blank between the names doesn't count, but is cut off with them. */
export function playerName({ first_name = '', last_name = '' }: Partial<TournamentMember>): string {
  // Trimming drops the blank left by a missing name. "Maximilian Meyer" has 10 + 5 = 15 letters
  // and stays whole, though it is 16 characters long. "Maximilian Meyers" has 16 letters and
  // becomes "Maximilian Meye...", whose 15 characters before the dots include the blank.
  const name = `${first_name} ${last_name}`.trim();
  return first_name.length + last_name.length > PLAYER ? shorten(name, PLAYER) : name;
}
