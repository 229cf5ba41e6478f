import type { StyleProp, ViewStyle } from 'react-native';
import type { Tournament } from '@/store/leaderboard/records';

/** A short fact about a leaderboard: a scoring format, or "3 Rounds". */
export type Chip = { id?: string; label: string };

/** What the cards of leaderboards have in common. A button without an action does nothing. */
export type LeaderboardCardProps = {
  title: string;
  /** The course of the first round. */
  subTitle: string;
  tournamentData: Tournament;
  /** The host's name, and the address of the host's picture. */
  creator: string;
  creatorImage?: string;
  /** It is being played today. */
  isLive?: boolean;
  leaderContainerBgColor?: string;
  leaderboardContainerStyle?: StyleProp<ViewStyle>;
  /** The players were tapped. */
  onPressUserWidget?: () => void;
  onPressJoinBtn?: () => void;
  onPressViewScore?: () => void;
  onPressEditBoard?: () => void;
  onPressAcceptBtn?: () => void;
  /** The golfer has confirmed it. */
  onPressDeclineBtn?: () => void;
};
