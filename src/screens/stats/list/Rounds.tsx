import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { View } from 'react-native';
import { whenConnected } from '@/core/connectionrequest';
import { useNavigation } from '@/core/navigation';
import { fullName, getParValue } from '@/core/Utils';
import { useTranslate } from '@/i18n/Localization';
import { askToDelete, refusalToDelete } from '@/screens/stats/deleting';
import { AdvAnalytics } from '@/screens/stats/list/AdvAnalytics';
import { openRound } from '@/screens/stats/list/RoundRow';
import { RoundsCard } from '@/screens/stats/list/RoundsCard';
import { useReconnection } from '@/social/realtime';
import { useAppSelector } from '@/store/hooks';
import type { GolfRound, RoundStatistics } from '@/store/master/records';
import { masterActions } from '@/store/master/slice';
import { useRequest } from '@/store/requestHooks';
import {
  Avatar,
  Card,
  Empty,
  FigureTile,
  Fonts,
  Header,
  Icons,
  normalize,
  Page,
  PageText,
  PageTitle,
  ShotDiagrams,
  TileRow,
} from '@/ui';

/** So long a page takes to come in, in milliseconds. */
const COMING_IN = 800;

/** All that a golfer has played, with the figures over it. */
export function Rounds() {
  const translate = useTranslate();
  const navigation = useNavigation();
  const golferId = useAppSelector((state) => state.ProfileReducer.profileDetails?.data?._id);
  const answer = useAppSelector((state) => state.MasterReducer.rounds);
  const [isAnswered, setIsAnswered] = useState(answer !== null);
  const answered = () => setIsAnswered(true);
  const list = useRequest(masterActions, 'roundList', { success: answered, failure: answered });
  const analytics = useRequest(masterActions, 'analytics');

  const { send: askForList } = list;
  const { send: askForAnalytics } = analytics;
  const load = useCallback(
    () =>
      whenConnected(() => {
        askForList();
        askForAnalytics();
      }),
    [askForList, askForAnalytics],
  );
  useFocusEffect(
    useCallback(() => {
      const timer = setTimeout(load, COMING_IN);
      return () => clearTimeout(timer);
    }, [load]),
  );
  useReconnection(load, { unless: list.busy || answer !== null });

  const deletion = useRequest(masterActions, 'roundDelete', { success: load });
  const { send: sendDeletion } = deletion;
  const deleteRound = useCallback(
    (round: GolfRound) => askToDelete(refusalToDelete(round, golferId), () => sendDeletion(round._id)),
    [golferId, sendDeletion],
  );
  const open = useCallback((round: GolfRound) => openRound(navigation, round), [navigation]);
  const rounds = answer?.data ?? [];

  return (
    <Page margin="cards" busy={list.busy || analytics.busy || deletion.busy} header={<Header />}>
      <GolferCard stats={answer?.stats} />
      <AdvAnalytics />
      {rounds.length > 0 ? (
        <RoundsCard rounds={rounds} onOpen={open} onDelete={deleteRound} />
      ) : (
        <Card isMain title={translate('my rounds')} picture={Icons.rounds}>
          {isAnswered && <Empty text={translate('no round found')} />}
        </Card>
      )}
      <Card>
        <ShotDiagrams stats={answer?.stats} />
      </Card>
    </Page>
  );
}

function GolferCard({ stats }: { stats: Partial<RoundStatistics> | undefined }) {
  const translate = useTranslate();
  const profile = useAppSelector((state) => state.ProfileReducer.profileDetails?.data);
  const name = fullName(profile);
  const bestRound = `${translate('best round')} `;
  return (
    <Card>
      <View style={{ alignItems: 'center', gap: normalize(8) }}>
        <Avatar name={name} picture={profile?.profile_image} size={80} />
        <PageTitle size={24} second={name} />
        <PageText>
          {bestRound}
          <PageText style={{ fontFamily: Fonts.RobotoBold }}>{stats?.bestRound || 0}</PageText>
        </PageText>
      </View>
      <TileRow>
        <FigureTile figure={stats?.avgScore || 0} caption={translate('avg score')} />
        <FigureTile figure={getParValue(stats?.avgbestPar || 0)} caption={translate('avg')} />
      </TileRow>
    </Card>
  );
}
