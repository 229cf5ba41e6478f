/*
 * Holds a tournament and the position of the chosen round, and keeps the tournament current from
 * full answers and from events for scores and joins. Each focus checks the connection, then loads
 * or leaves the page. The stage runs from loading to loaded and, after REST, to shown; a failed
 * load goes straight to shown.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { connectionrequest } from '@/core/connectionrequest';
import { useNavigation } from '@/core/navigation';
import { showErrorAlert } from '@/core/ToastMessage';
import { translate } from '@/i18n/Localization';
import { useLeaderboardNews } from '@/screens/leaderboard/live/useLeaderboardNews';
import { type GolferJoined, withJoined, withScore } from '@/screens/leaderboard/standings/liveEvents';
import type { ChosenRound } from '@/screens/leaderboard/standings/playerRounds';
import { useRealtime } from '@/social/realtime';
import type { Tournament } from '@/store/leaderboard/records';

/** How long a loaded leaderboard stays covered, in milliseconds. */
const REST = 1000;

/** A leaderboard that follows its players, loaded each time the page shows, and which of its rounds is looked at. */
export function useLiveLeaderboard(id: string) {
  const navigation = useNavigation();
  const [tournament, setTournament] = useState<Tournament | null>(null);
  // Without an id no load would ever end the loading stage, so it starts as shown.
  const [stage, setStage] = useState<'loading' | 'loaded' | 'shown'>(id ? 'loading' : 'shown');
  const [index, setIndex] = useState(0);

  // Works on the newest held tournament, so quick events build on each other. Before the first
  // answer there is nothing to change, and null stays null.
  const follow = (change: (held: Tournament) => Tournament) => setTournament((held) => held && change(held));
  const loadAnew = useLeaderboardNews(id, {
    scored: (event) => follow((held) => withScore(held, event)),
    loaded(answer) {
      setTournament(answer);
      // An answer outside the loading stage, as after a lost connection, replaces the data but
      // keeps the chosen round and doesn't cover the page.
      if (stage !== 'loading') return;
      setIndex(0);
      setStage('loaded');
    },
    failed: () => setStage('shown'),
  });
  useRealtime<GolferJoined>(id && `${id}joined`, (event) => follow((held) => withJoined(held, event)));
  // A new load within the second changes the stage, which clears the timer before it can uncover
  // the page.
  useEffect(() => {
    if (stage !== 'loaded') return;
    const timer = setTimeout(() => setStage('shown'), REST);
    return () => clearTimeout(timer);
  }, [stage]);

  useFocusEffect(
    useCallback(() => {
      if (!id) return;
      // The connection check may answer after the page has lost focus; without this flag, goBack
      // could then close another page.
      let isInFront = true;
      const load = () => {
        if (!isInFront) return;
        setStage('loading');
        loadAnew();
      };
      const leave = () => {
        if (!isInFront) return;
        showErrorAlert(translate('please connect with nternet'));
        navigation.goBack();
      };
      // Both handlers go into one `then`, so an error thrown in load isn't mistaken for a missing
      // connection.
      connectionrequest().then(load, leave);
      return () => {
        isInFront = false;
      };
    }, [id, loadAnew, navigation]),
  );

  const chosen: ChosenRound = { round: tournament?.course_info?.[index], index };
  return { tournament, chosen, chooseRound: setIndex, isLoading: stage !== 'shown' };
}
