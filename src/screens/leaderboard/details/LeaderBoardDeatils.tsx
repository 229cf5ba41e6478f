/*
 * Loads one leaderboard by the id in the route and shows its facts, its rounds and the ways to
 * share it, invite players, edit or delete it. The answer lands in local state, and the page, the
 * share sheet and the edit handler read from there. Coming into focus starts a load, and a
 * reconnection does so while there is nothing to show. A deletion passes through the confirm box,
 * then refreshes the golfer's own list and leaves, while a failed one loads the leaderboard again
 * to see what became of it.
 */
import { useFocusEffect } from '@react-navigation/native';
import dayjs from 'dayjs';
import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { whenConnected } from '@/core/connectionrequest';
import { useNavigation, useRoute } from '@/core/navigation';
import { useTranslate } from '@/i18n/Localization';
import { LeaderboardTitle } from '@/screens/leaderboard/cards/LeaderboardTitle';
import { useInviting } from '@/screens/leaderboard/cards/useInviting';
import { LeaderboardFacts, LeaderboardRoundCard } from '@/screens/leaderboard/details/LeaderboardFacts';
import { ShareSheet } from '@/screens/leaderboard/details/ShareSheet';
import { invitedPlayers } from '@/social/invitations/invitedPlayers';
import { useReconnection } from '@/social/realtime';
import { useAppDispatch } from '@/store/hooks';
import type { Tournament } from '@/store/leaderboard/records';
import { leaderboardActions } from '@/store/leaderboard/slice';
import { useRequest } from '@/store/requestHooks';
import {
  ButtonRow,
  Colors,
  ConfirmBox,
  Empty,
  Header,
  Icons,
  MainButton,
  normalize,
  OtherButton,
  Page,
  RoundButton,
  useTheme,
} from '@/ui';

/** One of the golfer's own leaderboards, to share and, until it begins, to change. */
export function LeaderBoardDeatils() {
  const translate = useTranslate();
  const navigation = useNavigation();
  const dispatch = useAppDispatch();
  const invite = useInviting();
  const { id = '' } = useRoute<'LeaderBoardDeatils'>().params ?? {};
  // Null means that nothing has come yet or that the answer held no data. Either way the page has
  // no leaderboard to act on, and the early return below keeps the rest of the code from reading
  // null.
  const [tournament, setTournament] = useState<Tournament | null>(null);
  const [isSharing, setIsSharing] = useState(false);
  const [isAsking, setIsAsking] = useState(false);

  const { send: load, busy: isLoading } = useRequest(leaderboardActions, 'myLeaderBoardDetails', {
    success: ({ myLeaderBoardDetailsRes }) => setTournament(myLeaderBoardDetailsRes?.data ?? null),
  });
  // Runs on each focus and not just on mounting, so changes made in the steps page show when the
  // golfer returns. The callback is memoized because a new function would run the effect again
  // after each render.
  useFocusEffect(
    useCallback(() => {
      if (id) whenConnected(() => load({ id }));
    }, [id, load]),
  );
  // Held back while a load is under way, which would be doubled, and once a leaderboard shows,
  // which needs no rescue.
  useReconnection(() => load({ id }), { unless: isLoading || tournament !== null });
  const { send: sendDeletion, busy: isDeleting } = useRequest(leaderboardActions, 'deleteLeaderBoard', {
    form: id,
    success() {
      // Asked for before leaving, because the list in the store still holds the deleted
      // leaderboard.
      dispatch(leaderboardActions.myLeaderBoardListRequest({ type: 'individual' }));
      navigation.goBack();
    },
    // It may be gone all the same.
    failure: () => load({ id }),
  });

  function remove() {
    // The box closes first, so it can't be answered twice while the deletion is on its way.
    setIsAsking(false);
    whenConnected(() => sendDeletion({ id }));
  }
  // Takes the leaderboard and gives back a press handler, so the handler holds a record that has
  // already passed the null check.
  const edit = (editPayload: Tournament) => () =>
    navigation.navigate('LeaderboardSteps', { editPayload, editMode: true });

  // Covers the deletion too. Without a leaderboard, the empty text waits until neither request is
  // running.
  const busy = isLoading || isDeleting;
  if (!tournament) {
    return (
      <Page busy={busy} header={<Header />}>
        {!busy && <Empty text={translate('no data found')} />}
      </Page>
    );
  }
  // Compares calendar days, not hours: a leaderboard that starts on 5 June can be changed until
  // the end of 4 June, and no longer on the 5th, even before the first tee time.
  const canEdit = dayjs().isBefore(tournament.start_dt, 'day');
  return (
    <Page
      margin="cards"
      busy={busy}
      header={<Header />}
      foot={
        <ButtonRow>
          <OtherButton name={translate('share')} picture={Icons.share_new} onPress={() => setIsSharing(true)} />
          <MainButton
            name={translate('invite players')}
            onPress={() =>
              invite({ tournament_id: tournament._id, leaderboardusers: invitedPlayers(tournament.members) })
            }
          />
        </ButtonRow>
      }
    >
      <LeaderboardTitle name={tournament.tournament_name} />
      {canEdit && <Changes onEdit={edit(tournament)} onDelete={() => setIsAsking(true)} />}
      <LeaderboardFacts tournament={tournament} onChangeDate={canEdit ? edit(tournament) : undefined} />
      {tournament.course_info?.map((round, index) => (
        <LeaderboardRoundCard key={round._id ?? round.round_sequence} number={index + 1} round={round} />
      ))}
      <ShareSheet tournament={tournament} visible={isSharing} onClose={() => setIsSharing(false)} />
      <ConfirmBox
        visible={isAsking}
        title={translate('are you sure')}
        description={`${translate('you want to delete the leaderboard')}?`}
        width={290}
        onYesPress={remove}
        onNoPress={() => setIsAsking(false)}
      />
    </Page>
  );
}

function Changes({ onEdit, onDelete }: { onEdit: () => void; onDelete: () => void }) {
  const translate = useTranslate();
  const { line, text } = useTheme();
  return (
    <View style={[styles.row, { gap: normalize(12) }]}>
      <RoundButton
        name={translate('edit leaderboard')}
        picture={Icons.pencil}
        size={40}
        color={line}
        tint={text}
        onPress={onEdit}
      />
      <RoundButton
        name={translate('delete')}
        picture={Icons.trash}
        size={40}
        color={Colors.red}
        tint={Colors.white}
        onPress={onDelete}
      />
    </View>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row' } });
