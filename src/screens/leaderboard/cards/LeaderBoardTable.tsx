/*
 * Draws a leaderboard with its first three players and keeps their scores current while it is on
 * screen. The tournament from the list passes through a hook that adds the score events that
 * arrive, then it is ranked, cut to three and drawn line by line. A new object from the list
 * replaces what the events had built up.
 */
import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTranslate } from '@/i18n/Localization';
import { HostRow, PlayDays } from '@/screens/leaderboard/cards/HostRow';
import type { Chip } from '@/screens/leaderboard/cards/LeaderboardCardProps';
import { LeaderboardFrame } from '@/screens/leaderboard/cards/LeaderboardFrame';
import { StandingCells, StandingHeads, standingLabel } from '@/screens/leaderboard/cards/StandingCells';
import { type ScoreAdded, withScore } from '@/screens/leaderboard/standings/liveEvents';
import { type RankedMember, standingsOf } from '@/screens/leaderboard/standings/ranking';
import { standingText } from '@/screens/leaderboard/standings/scoringFormats';
import { useRealtime } from '@/social/realtime';
import type { Tournament } from '@/store/leaderboard/records';
import { OtherButton, profilePicture, useTheme } from '@/ui';

type LeaderBoardTableProps = {
  data: Tournament;
  /** It is being played: "Live" stands in place of its days. */
  isLive?: boolean;
  badgesData: readonly Chip[];
  /** Without it there is no button to join. */
  onPressJoinBtn?: () => void;
  onPressLeaderboardTableComp?: () => void;
};

/**
 * Used both for ranking and for the text of the score, so that the order of the lines and their
 * figures agree.
 */
const FORMAT = 'gross';
const SHOWN = 3;

/** A leaderboard with its three leading players, which follows their scores. */
export function LeaderBoardTable(props: LeaderBoardTableProps) {
  const { isLive = false, badgesData, onPressJoinBtn, onPressLeaderboardTableComp } = props;
  const translate = useTranslate();
  const tournament = useLiveScores(props.data);
  // Ranked again only when the tournament object changes, not at each render. The cut to three has
  // to follow the ranking.
  const leaders = useMemo(() => standingsOf(tournament, FORMAT).slice(0, SHOWN), [tournament]);
  const { tournament_name, course_info, admin_details: host } = tournament;
  const first = course_info?.[0];
  return (
    <LeaderboardFrame
      title={tournament_name}
      subTitle={[first?.courseName, first?.courseCity].filter(Boolean).join(', ')}
      chips={badgesData}
      onPress={onPressLeaderboardTableComp}
    >
      <HostRow name={host?.full_name ?? ''} picture={profilePicture(host?.profile_image)}>
        <PlayDays {...tournament} isLive={isLive} />
      </HostRow>
      {leaders.length > 0 && (
        <View>
          <StandingHeads />
          {leaders.map((member) => (
            <Leader key={member._id} member={member} />
          ))}
        </View>
      )}
      {onPressJoinBtn && <OtherButton name={translate('join')} onPress={onPressJoinBtn} />}
    </LeaderboardFrame>
  );
}

/** The leaderboard as its list has it, with the scores that have come since. */
function useLiveScores(listed: Tournament): Tournament {
  // Keeps the list's object beside the scores built on it, to tell later whether they still belong
  // together.
  const [held, setHeld] = useState({ listed, tournament: listed });
  // A new object from the list takes effect in this very render, without an effect that resets the
  // state. The old scores stay in the state, unused, until the next event replaces them.
  const { tournament } = held.listed === listed ? held : { tournament: listed };
  // Works from `before`, not from `held`, so two events that arrive before a render both count:
  // the second is added to the result of the first.
  useRealtime<ScoreAdded>(`${listed._id}scoreAdded`, (event) =>
    setHeld((before) => ({
      listed,
      tournament: withScore(before.listed === listed ? before.tournament : listed, event),
    })),
  );
  return tournament;
}

function Leader({ member }: { member: RankedMember }) {
  const { line: borderColor } = useTheme();
  const played = member.pos_data?.thru;
  // Zero holes count like none at all, and both cells show a dash; with 5 holes the score appears
  // beside "5". The same object feeds the cells and the spoken label, so they cannot differ.
  const cells = { member, score: played ? standingText(member, FORMAT) : '-', thru: String(played || '-') };
  return (
    <View accessible aria-label={standingLabel(cells)} style={[styles.line, { borderColor }]}>
      <StandingCells {...cells} />
    </View>
  );
}

const styles = StyleSheet.create({ line: { borderTopWidth: 1 } });
