/*
 * Frames the leaderboard lists with buttons above and a link below. `LeaderboardSection` reports
 * its active tab through `setTab`; that tab then decides the height of the lists and where the
 * link leads.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { useNavigation } from '@/core/navigation';
import { useTranslate } from '@/i18n/Localization';
import { LeaderboardSection, type LeaderboardTab } from '@/screens/leaderboard/lists/LeaderboardSection';
import { useAppSelector } from '@/store/hooks';
import { ButtonRow, Card, Icons, MainButton, normalize, OtherButton, TextLink, useTheme } from '@/ui';

/** Of the lists, drawn 320 wide. */
const HEIGHT = 450;
/** While the one that shows is empty. */
const EMPTY_HEIGHT = 190;

/** The leaderboards, with the ways to join and to create one. */
export function HomeLeaderboardCard() {
  const translate = useTranslate();
  const navigation = useNavigation();
  const { line } = useTheme();
  const [tab, setTab] = useState<LeaderboardTab>();
  // Gives a boolean, not the lists, so the card is drawn again only when a list becomes empty or
  // stops being so. Before a tab is reported, and for tabs other than these two, it is false and
  // the full height of 450 applies.
  const isEmpty = useAppSelector(({ LeaderboardReducer: { upcomingListRes, recentlyPlayedRes } }) => {
    if (tab === 'upcoming') return upcomingListRes.length === 0;
    return tab === 'recentlyPlayed' && recentlyPlayedRes.length === 0;
  });
  // The section stays mounted while only the height around it changes, so it keeps its active tab.
  // The link waits for a reported tab, since it opens the leaderboard page on that same tab.
  return (
    <Card isMain title={translate('leaderboard')} picture={Icons.leaderboard_light}>
      <ButtonRow>
        <OtherButton name={translate('join')} onPress={() => navigation.navigate('Leaderboard', { tab: 'upcoming' })} />
        <MainButton name={translate('create')} onPress={() => navigation.navigate('LeaderboardSteps')} />
      </ButtonRow>
      <View style={{ height: 1, backgroundColor: line }} />
      <View style={{ height: normalize(isEmpty ? EMPTY_HEIGHT : HEIGHT) }}>
        <LeaderboardSection onChangeActiveTab={setTab} />
      </View>
      {tab && !isEmpty && (
        <TextLink
          name={translate('view more')}
          picture={Icons.rightarrow}
          onPress={() => navigation.navigate('Leaderboard', { tab })}
        />
      )}
    </Card>
  );
}
