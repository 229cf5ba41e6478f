import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useId, useLayoutEffect, useMemo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { whenConnected } from '@/core/connectionrequest';
import { useDeviceValue } from '@/device';
import { useTranslate } from '@/i18n/Localization';
import { BoardJoineeListComp } from '@/screens/leaderboard/cards/BoardJoineeListComp';
import { useAnsweredInvitation } from '@/screens/leaderboard/cards/useAnsweredInvitation';
import { ListedLeaderboard } from '@/screens/leaderboard/lists/ListedLeaderboard';
import {
  type LeaderboardTab,
  leaderboardTabs,
  listRequests,
  tabAfter,
} from '@/screens/leaderboard/lists/leaderboardTabs';
import { useReconnection } from '@/social/realtime';
import { ask } from '@/store/appStore';
import { useAppSelector } from '@/store/hooks';
import type { Tournament, TournamentMember } from '@/store/leaderboard/records';
import { GestureTemplate, List, normalize, Segments } from '@/ui';

export type { LeaderboardTab };

type LeaderboardSectionProps = {
  /** The tab to begin with. */
  currentTab?: LeaderboardTab;
  /** Told the tab when the section first shows and whenever it changes. */
  onChangeActiveTab?: (tab: LeaderboardTab) => void;
  /** Of a line below the tabs; without it there is none. */
  horizontalLineColor?: string;
  /** Of the cards. */
  leaderboardBgColor?: string;
};

/** The golfer's leaderboards, those that are being played, those to come and those that are over. */
export function LeaderboardSection({
  currentTab = 'myLeaderboard',
  onChangeActiveTab,
  horizontalLineColor = '',
  leaderboardBgColor,
}: LeaderboardSectionProps) {
  const translate = useTranslate();
  const lists = useLists();
  const { reload, isTold } = useLoading();
  const [tab, setTab] = useState(currentTab);
  const wanted = useRef(currentTab);
  const [players, setPlayers] = useState<{ list: readonly TournamentMember[]; isShown: boolean }>(nobody);
  const { myLeaderboard, inPlay } = lists;

  // By what the golfer wants, not by what shows: the lists come in any order.
  useLayoutEffect(() => {
    setTab(tabAfter(wanted.current, myLeaderboard.length, inPlay.length));
  }, [myLeaderboard, inPlay]);
  useEffect(() => onChangeActiveTab?.(tab), [tab, onChangeActiveTab]);

  function show(next: LeaderboardTab) {
    wanted.current = next;
    setTab(next);
    reload(next);
  }

  const renderRow = useCallback(
    (tournament: Tournament) => (
      <View style={{ paddingBottom: normalize(12) }}>
        <ListedLeaderboard
          tab={tab}
          tournament={tournament}
          backgroundColor={leaderboardBgColor}
          onPlayers={() => setPlayers({ list: tournament.members ?? [], isShown: true })}
        />
      </View>
    ),
    [tab, leaderboardBgColor],
  );

  const rows = isTold || lists[tab].length > 0 ? lists[tab] : null;
  const isAlwaysThere = tab === 'upcoming' || tab === 'recentlyPlayed';
  return (
    <View style={[styles.section, { gap: normalize(12) }]}>
      <Segments
        label={translate('leaderb')}
        segments={leaderboardTabs
          .filter(({ value }) => (value !== 'myLeaderboard' && value !== 'inPlay') || lists[value].length > 0)
          .map(({ value, phrase }) => ({ value, label: translate(phrase) }))}
        shown={tab}
        onShow={show}
        scrolling
      />
      {horizontalLineColor !== '' && <View style={[styles.line, { backgroundColor: horizontalLineColor }]} />}
      <List
        key={tab}
        isNested
        rows={rows}
        isLoadingMore={rows === null}
        keyOf={({ _id }) => _id}
        renderRow={renderRow}
        empty={isAlwaysThere ? translate('no data found') : null}
        onRefresh={tab === 'inPlay' ? () => reload('inPlay') : undefined}
      />
      <GestureTemplate isVisible={players.isShown} onPressCancel={() => setPlayers({ ...players, isShown: false })}>
        <BoardJoineeListComp renderData={players.list} />
      </GestureTemplate>
    </View>
  );
}

const nobody = { list: [], isShown: false };

function useLists(): Record<LeaderboardTab, readonly Tournament[]> {
  const own = useAppSelector((state) => state.LeaderboardReducer.myLeaderBoardRes);
  const inPlay = useAppSelector((state) => state.LeaderboardReducer.inPlayRes);
  const upcoming = useAppSelector((state) => state.LeaderboardReducer.upcomingListRes);
  const recentlyPlayed = useAppSelector((state) => state.LeaderboardReducer.recentlyPlayedRes);
  const golferId = useAppSelector((state) => state.ProfileReducer.profileDetails?.data?._id);
  // The search for courses has those nearby listed there too.
  const myLeaderboard = useMemo(() => own.filter(({ admin_details: host }) => host?._id === golferId), [own, golferId]);
  return { myLeaderboard, inPlay, upcoming, recentlyPlayed };
}

/**
 * Loads the lists whenever the screen around the section shows: only the golfer's own until it is known where the golfer
 * is. Gives the way to load one of them when the golfer asks for it.
 */
function useLoading() {
  const { latitude, longitude } = useDeviceValue('lastLocation') ?? {};
  const isPlaced = latitude !== undefined && longitude !== undefined;
  /** What was asked for has ended, however it did. */
  const [isTold, setIsTold] = useState(false);
  /** What the next connection brings: lists that were asked for and never came, and what is being played. */
  const missing = useRef(new Set<LeaderboardTab>());

  const load = useCallback(
    async (tab: LeaderboardTab) => {
      missing.current.add(tab);
      const { answer } = await ask(listRequests[tab](isPlaced ? { latitude, longitude } : {}));
      if (answer && tab !== 'inPlay') missing.current.delete(tab);
    },
    [isPlaced, latitude, longitude],
  );
  useFocusEffect(
    useCallback(() => {
      let isLatest = true;
      const tabs = leaderboardTabs.map(({ value }) => value).filter((tab) => isPlaced || tab === 'myLeaderboard');
      Promise.all(tabs.map(load)).then(() => isLatest && setIsTold(true));
      return () => {
        isLatest = false;
      };
    }, [isPlaced, load]),
  );

  async function reload(tab: LeaderboardTab): Promise<void> {
    setIsTold(false);
    await whenConnected(() => load(tab));
    setIsTold(true);
  }

  useReconnection(() => [...missing.current].forEach(load));
  // The home and the page of all leaderboards may each have a section.
  useAnsweredInvitation(useId(), () => load('upcoming'));
  return { reload, isTold };
}

const styles = StyleSheet.create({
  section: { flex: 1, width: '100%', minHeight: 0 },
  line: { width: '100%', height: 1 },
});
