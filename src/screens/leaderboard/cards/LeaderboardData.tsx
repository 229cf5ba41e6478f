import dayjs from 'dayjs';
import { useTranslate } from '@/i18n/Localization';
import {
  AcceptButton,
  CardAction,
  InvitationAnswers,
  LeaderboardCard,
} from '@/screens/leaderboard/cards/LeaderboardCard';
import type { Chip, LeaderboardCardProps } from '@/screens/leaderboard/cards/LeaderboardCardProps';
import { useAppSelector } from '@/store/hooks';
import { ButtonRow } from '@/ui';

type LeaderboardDataProps = LeaderboardCardProps & {
  badgesData: readonly Chip[];
  /** The golfer can answer the invitation. */
  isUpcoming?: boolean;
  /** It is the golfer's own, who can change it until it begins. */
  inMyLeaderboard?: boolean;
  /** The card was tapped, beside its buttons and players. */
  onPressComponent?: () => void;
};

/** A leaderboard with its players, its host and what the golfer can do with it. */
export function LeaderboardData(board: LeaderboardDataProps) {
  return (
    <LeaderboardCard {...board} chips={board.badgesData} onPress={board.onPressComponent}>
      <Actions {...board} />
    </LeaderboardCard>
  );
}

function Actions({ tournamentData, isLive, inMyLeaderboard, isUpcoming, ...on }: LeaderboardDataProps) {
  const translate = useTranslate();
  const golferId = useAppSelector((state) => state.ProfileReducer.profileDetails?.data?._id);
  const isHost = golferId !== undefined && tournamentData.admin_details?._id === golferId;
  const own = tournamentData.members?.find(({ _id }) => _id === golferId);

  if (isLive) {
    return (
      <ButtonRow>
        <CardAction name={translate('join')} onPress={on.onPressJoinBtn} />
        {isHost && <CardAction isMain name={translate('view score')} onPress={on.onPressViewScore} />}
      </ButtonRow>
    );
  }
  return (
    <>
      {inMyLeaderboard && dayjs().isBefore(tournamentData.start_dt, 'day') && (
        <CardAction name={translate('edit leaderboard')} onPress={on.onPressEditBoard} />
      )}
      {isUpcoming && !own && !isHost && (
        <AcceptButton name={translate('request to join')} tournament={tournamentData} onPress={on.onPressAcceptBtn} />
      )}
      {isUpcoming && own?.has_accepted === false && <InvitationAnswers {...on} tournamentData={tournamentData} />}
    </>
  );
}
