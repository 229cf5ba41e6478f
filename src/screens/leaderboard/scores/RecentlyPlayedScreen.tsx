/*
 * Shows the final standings of a tournament that comes whole with the route, so this screen
 * requests nothing itself. The members are ranked once, and that list gives both the rows and the
 * count for the chips. Ranking and score text use the same `FORMAT`; they have to agree, or the
 * order wouldn't fit the scores shown.
 */
import { useMemo } from 'react';
import { View } from 'react-native';
import { useRoute } from '@/core/navigation';
import { useTranslate } from '@/i18n/Localization';
import { chipsOf } from '@/screens/leaderboard/cards/chips';
import { HostRow, PlayDays } from '@/screens/leaderboard/cards/HostRow';
import { LeaderboardTitle } from '@/screens/leaderboard/cards/LeaderboardTitle';
import { StandingCells, StandingHeads } from '@/screens/leaderboard/cards/StandingCells';
import { type RankedMember, standingsOf } from '@/screens/leaderboard/standings/ranking';
import { standingText } from '@/screens/leaderboard/standings/scoringFormats';
import { Card, Chips, Empty, Header, List, normalize, Page, profilePicture, useTheme } from '@/ui';

/** Final standings go by strokes, whatever else was played for. */
const FORMAT = 'gross';

/** The standings of a leaderboard that has been played. */
export function RecentlyPlayedScreen() {
  const translate = useTranslate();
  const tournament = useRoute<'RecentlyPlayedScreen'>().params?.tournamentData?.data;
  // Stands before the early return because hooks must run in the same order at each render;
  // `standingsOf` is therefore also called without a tournament.
  const standings = useMemo(() => standingsOf(tournament, FORMAT), [tournament]);
  if (!tournament) return <Page header={<Header />} />;
  const { tournament_name, course_info, admin_details: host, start_dt, end_dt } = tournament;
  const courses = course_info ?? [];
  // With no course this is -1 and with one it is 0, and neither adds anything to the note; three
  // courses give "and 2 more courses".
  const others = courses.length - 1;
  return (
    <Page body="list" margin="cards" header={<Header />}>
      <LeaderboardTitle
        name={tournament_name}
        note={`${courses[0]?.courseName ?? ''}${others > 0 ? ` and ${others} more courses` : ''}`}
      />
      <Chips labels={chipsOf(tournament, standings.length).map(({ label }) => label)} />
      <Card isFilling>
        <HostRow
          name={host?.full_name ?? ''}
          picture={profilePicture(host?.profile_image)}
          most={Number.POSITIVE_INFINITY}
        >
          <PlayDays start_dt={start_dt} end_dt={end_dt} />
        </HostRow>
        <StandingHeads />
        <List
          rows={standings}
          keyOf={({ _id }, index) => _id ?? String(index)}
          renderRow={renderStanding}
          empty={<Empty text={translate('no member invited')} />}
        />
      </Card>
    </Page>
  );
}

/**
 * Defined outside the component, so the list gets the same function at each render.
 */
const renderStanding = (member: RankedMember) => <Standing member={member} />;

function Standing({ member }: { member: RankedMember }) {
  // A `thru` of 0 shows as "-", just like a missing one, because of the `||` below.
  const { line } = useTheme();
  return (
    <View style={{ borderBottomWidth: 1, borderBottomColor: line, paddingVertical: normalize(2) }}>
      <StandingCells member={member} score={standingText(member, FORMAT)} thru={String(member.pos_data?.thru || '-')} />
    </View>
  );
}
