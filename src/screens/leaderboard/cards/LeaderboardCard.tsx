/*
 * Builds the card that other leaderboard cards fill with their own buttons: the frame, the players
 * with the free places, the host and the days. It also holds the buttons those cards share, which
 * all come down to `CardAction`. Accepting calls the caller's action through the connection check
 * at once, while declining first asks in a dialog. Both look in the store for a running answer to
 * the same tournament, so their busy state does not depend on the card that began it.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { whenConnected } from '@/core/connectionrequest';
import { fullName } from '@/core/Utils';
import { useTranslate } from '@/i18n/Localization';
import { ConfirmDecline } from '@/screens/leaderboard/cards/ConfirmDecline';
import { HostRow, PlayDays } from '@/screens/leaderboard/cards/HostRow';
import type { Chip, LeaderboardCardProps } from '@/screens/leaderboard/cards/LeaderboardCardProps';
import { LeaderboardFrame } from '@/screens/leaderboard/cards/LeaderboardFrame';
import type { Tournament, TournamentMember } from '@/store/leaderboard/records';
import { leaderboardActions } from '@/store/leaderboard/slice';
import { useIsRunning } from '@/store/requestHooks';
import { AvatarRow, ButtonRow, Fonts, MainButton, normalize, OtherButton, Text, useBusyPress, useTheme } from '@/ui';

type Props = LeaderboardCardProps & {
  chips: readonly Chip[];
  onPress?: () => void;
  /** What the golfer can do. */
  children: ReactNode;
};

/** What the cards of leaderboards have in common. */
export function LeaderboardCard({ chips, onPress, children, ...board }: Props) {
  const { title, subTitle, tournamentData, creator, creatorImage, isLive = false } = board;
  return (
    <LeaderboardFrame
      title={title}
      subTitle={subTitle}
      chips={chips}
      onPress={onPress}
      backgroundColor={board.leaderContainerBgColor}
      style={board.leaderboardContainerStyle}
    >
      <PlayersRow {...tournamentData} onPress={board.onPressUserWidget} />
      <HostRow name={creator} picture={creatorImage}>
        <PlayDays {...tournamentData} isLive={isLive} />
      </HostRow>
      {children}
    </LeaderboardFrame>
  );
}

/**
 * `||` rather than `??`, so that an empty address also gives way to the profile picture.
 */
export const memberPicture = ({ member_image, profile_image }: TournamentMember) => member_image || profile_image;

/**
 * The first two fields are named as in `Tournament`, because the card spreads the whole tournament
 * into the row.
 */
type PlayersRowProps = { members?: TournamentMember[]; noOfPlayers?: string | number; onPress?: () => void };

/** The first players, and how many more can take part. */
function PlayersRow({ members, noOfPlayers, onPress }: PlayersRowProps) {
  const translate = useTranslate();
  const { text: color, line: backgroundColor } = useTheme();
  // Has to come after the hooks, whose number may not change between renders when the first member
  // arrives.
  if (!members?.length) return null;
  const height = normalize(24);
  // The number can be a string: "4" with three members leaves 1. Without a number the result is
  // NaN, which is not greater than 0, so the places are left out just as for a full leaderboard.
  const left = Number(noOfPlayers) - members.length;
  return (
    <View style={[styles.row, { gap: normalize(12) }]}>
      <AvatarRow
        label={translate('players')}
        people={members.map((member) => ({ picture: memberPicture(member), name: fullName(member) }))}
        onPress={onPress}
      />
      {left > 0 && (
        <View
          style={[
            styles.spots,
            { height, borderRadius: height / 2, paddingHorizontal: normalize(10), backgroundColor },
          ]}
        >
          <Text numberOfLines={1} adjustsFontSizeToFit style={[styles.left, { color, fontSize: normalize(10) }]}>
            {`${left} ${translate('spot remains')}`}
          </Text>
        </View>
      )}
    </View>
  );
}

type ActionProps = { name: string; onPress?: () => void; isMain?: boolean; busy?: boolean };

/** A button of a card, which turns until what it began has ended; without an action it does nothing. */
export function CardAction({ name, onPress = () => undefined, isMain = false, busy = false }: ActionProps) {
  // The button is busy for either of two reasons: its own press has not ended, or the caller says
  // so, as for a request that the store still runs.
  const press = useBusyPress(onPress);
  const Button = isMain ? MainButton : OtherButton;
  return <Button name={name} onPress={press.onPress} busy={busy || press.busy} />;
}

type AcceptButtonProps = ActionProps & { tournament: Tournament };

/** Has the golfer take part in a leaderboard. */
export function AcceptButton({ tournament, onPress = () => undefined, ...button }: AcceptButtonProps) {
  // `busy` stands after the spread, so the state in the store wins over one that a caller passes.
  // The connection check runs at the press, not when the card is drawn.
  return <CardAction {...button} busy={useIsAnswered(tournament, 'yes')} onPress={() => whenConnected(onPress)} />;
}

/** Whether the golfer's answer is on its way; a card that comes anew, as with its page, shows that too. */
export const useIsAnswered = ({ _id: tournament_id }: Tournament, acceptance: 'yes' | 'no') =>
  useIsRunning(leaderboardActions, 'acceptleaderboard', { payload: { tournament_id, acceptance } });

type AnswersProps = Pick<LeaderboardCardProps, 'tournamentData' | 'onPressAcceptBtn' | 'onPressDeclineBtn'>;

/** The answers to an invitation. */
export function InvitationAnswers({
  tournamentData,
  onPressAcceptBtn = () => undefined,
  onPressDeclineBtn = () => undefined,
}: AnswersProps) {
  const translate = useTranslate();
  const [isAsking, setIsAsking] = useState(false);
  // Pressing decline only opens the dialog and is over at once, so the button cannot learn from
  // its own press that the answer is being sent. The store tells it instead.
  const isDeclining = useIsAnswered(tournamentData, 'no');

  // Reached only through a yes in the dialog. The callback gets no arguments, so the caller has to
  // bind it to the right tournament.
  function decline() {
    setIsAsking(false);
    whenConnected(onPressDeclineBtn);
  }

  return (
    <>
      <ButtonRow>
        <CardAction name={translate('decline')} busy={isDeclining} onPress={() => setIsAsking(true)} />
        <AcceptButton name={translate('accept')} tournament={tournamentData} onPress={onPressAcceptBtn} isMain />
      </ButtonRow>
      <ConfirmDecline visible={isAsking} onYesPress={decline} onNoPress={() => setIsAsking(false)} />
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  spots: { flexShrink: 1, justifyContent: 'center' },
  left: { fontFamily: Fonts.RobotoMedium },
});
