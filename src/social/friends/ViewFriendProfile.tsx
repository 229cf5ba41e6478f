/*
 * Shows a sheet with a golfer's name, picture, home course, playing level and best and last
 * rounds. Opening it passes the golfer's id to useSummary, which asks the server and hands the
 * summary back once it has arrived; until then the figures show a dash. The summary is kept
 * together with the id it belongs to, so that figures never appear under the wrong golfer.
 */
import { useEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import { whenConnected } from '@/core/connectionrequest';
import { fullName, getCourseName, getParValue, playingLevel } from '@/core/Utils';
import { useTranslate } from '@/i18n/Localization';
import type { FriendSummary } from '@/store/friends/records';
import { friendsActions } from '@/store/friends/slice';
import { useRequest } from '@/store/requestHooks';
import { Avatar, FigureTile, normalize, PageTitle, Sheet, TileRow } from '@/ui';

type ViewFriendProfileProps = {
  isVisible?: boolean;
  onBackdropPress?: () => void;
  /** The golfer to show. */
  userId?: string;
};

const UNKNOWN = '-';

/** Sums up how another golfer plays. */
export function ViewFriendProfile({
  isVisible = false,
  onBackdropPress = () => undefined,
  userId = '',
}: ViewFriendProfileProps) {
  const translate = useTranslate();
  // A hidden sheet asks for nobody. Opening it again, even for the same golfer, therefore sends a
  // new request.
  const summary = useSummary(isVisible ? userId : '');
  const name = fullName(summary);
  const { isIndex, figure } = playingLevel(summary);
  const courseWords = getCourseName(summary?.courseName, false);
  // The empty object allows taking the fields apart before there is a summary or a round; they are
  // undefined then, and the tiles fall back to their defaults.
  const { best_round_score, best_round_par, best_round_course } = summary?.bestRound ?? {};
  const { last_round_score, last_round_par, last_round_course } = summary?.lastRound ?? {};
  return (
    <Sheet visible={isVisible} label={name} onClose={onBackdropPress} animationInTiming={800} animationOutTiming={500}>
      <View style={{ alignItems: 'center', gap: normalize(8) }}>
        <Avatar size={55} name={name} picture={summary?.profile_image} />
        <PageTitle size={20} second={name || ' '} />
      </View>
      <TileRow>
        <FigureTile
          figure={summary ? getCourseName(summary.courseName).toUpperCase() || 'N/A' : UNKNOWN}
          size={15}
          caption={courseWords || translate('home course')}
          note={courseWords ? translate('home course') : ' '}
        />
        <FigureTile
          caption={translate(isIndex ? 'handicap' : 'average score').toUpperCase()}
          figure={summary ? figure : UNKNOWN}
          note=" "
        />
      </TileRow>
      <TileRow>
        <RoundTile
          caption={translate('best round')}
          score={best_round_score}
          toPar={best_round_par}
          course={best_round_course}
        />
        <RoundTile
          caption={translate('last round')}
          score={last_round_score}
          toPar={last_round_par}
          course={last_round_course}
        />
      </TileRow>
    </Sheet>
  );
}

type RoundTileProps = { caption: string; score?: number; toPar?: number; course?: string };

function RoundTile({ caption, score, toPar = 0, course = ' ' }: RoundTileProps) {
  // Without a score the tile shows the dash and no badge. A score that comes without its par
  // figure counts as 0 to par.
  return <FigureTile caption={caption} figure={score ?? UNKNOWN} badge={score && getParValue(toPar)} note={course} />;
}

/** What the server tells of a golfer; nothing until it has, and nothing of anybody shown before. */
function useSummary(userId: string): FriendSummary | undefined {
  const [told, setTold] = useState<{ of: string; summary: FriendSummary }>();
  // The id that was asked for last. If Ada is asked for and then Tomas, a late answer about Ada no
  // longer matches and is dropped.
  const asked = useRef('');
  const { send } = useRequest(friendsActions, 'friendsSummery', {
    success({ friendsSummeryRes }, of) {
      if (friendsSummeryRes?.data && of === asked.current) setTold({ of, summary: friendsSummeryRes.data });
    },
  });
  useEffect(() => {
    // Set for an empty id as well, so an answer that arrives after the sheet has closed is dropped
    // too.
    asked.current = userId;
    if (!userId) return;
    // Clears before the connection is checked: offline, the sheet then stays empty. A closing
    // sheet has returned above and keeps its summary.
    setTold(undefined);
    whenConnected(() => send(userId));
  }, [userId, send]);
  // With an empty id the last summary stays, so the sheet doesn't go blank while it moves out.
  // With a new id the comparison hides the old summary already in the first render, before the
  // effect has cleared it.
  return told?.of === userId || !userId ? told?.summary : undefined;
}
