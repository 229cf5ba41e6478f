/*
 * Puts the shared card around the buttons that suit the golfer's standing to a nearby leaderboard.
 * That standing comes in as flags from the caller; nothing here compares ids or dates.
 */
import { useTranslate } from '@/i18n/Localization';
import { chipsOf } from '@/screens/leaderboard/cards/chips';
import {
  AcceptButton,
  CardAction,
  InvitationAnswers,
  LeaderboardCard,
} from '@/screens/leaderboard/cards/LeaderboardCard';
import type { LeaderboardCardProps } from '@/screens/leaderboard/cards/LeaderboardCardProps';
import { ButtonRow } from '@/ui';

type JoinNearbyLeaderBoardProps = LeaderboardCardProps & {
  /** How the golfer stands to it. */
  isHost: boolean;
  isInvited: boolean;
  hasAccepted: boolean;
};

/** A leaderboard that is played near the golfer. */
export function JoinNearbyLeaderBoard(board: JoinNearbyLeaderBoardProps) {
  return (
    <LeaderboardCard {...board} chips={chipsOf(board.tournamentData)}>
      <Actions {...board} />
    </LeaderboardCard>
  );
}

/**
 * The first case that fits wins: live, then host, then not invited, then invited. A host who is
 * also invited therefore gets the edit button and no answers.
 */
function Actions({ isHost, isInvited, hasAccepted, isLive, tournamentData, ...on }: JoinNearbyLeaderBoardProps) {
  const translate = useTranslate();

  if (isLive) {
    return (
      <ButtonRow>
        <CardAction name={translate('join')} onPress={on.onPressJoinBtn} />
        {(isHost || hasAccepted) && <CardAction isMain name={translate('view score')} onPress={on.onPressViewScore} />}
      </ButtonRow>
    );
  }
  if (isHost) return <CardAction name={translate('edit leaderboard')} onPress={on.onPressEditBoard} />;
  if (!isInvited) {
    return (
      <AcceptButton name={translate('request to join')} tournament={tournamentData} onPress={on.onPressAcceptBtn} />
    );
  }
  // `tournamentData` was taken out of `on` above, so it has to be handed over again beside the
  // callbacks.
  return hasAccepted ? null : <InvitationAnswers {...on} tournamentData={tournamentData} />;
}
