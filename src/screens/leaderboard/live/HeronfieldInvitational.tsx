/*
 * Turns a live tournament into one list of ranked players with the column heads as its first row.
 * The hook holds the tournament and the chosen round, while this component holds the chosen format
 * and the opened player. Players are ranked anew when the tournament or the format changes; the
 * chosen round alters what a row shows, not its place.
 */
import { useMemo, useState } from 'react';
import { useNavigation, useRoute } from '@/core/navigation';
import { useTranslate } from '@/i18n/Localization';
import { useJoin } from '@/screens/leaderboard/cards/useJoin';
import { LiveHead } from '@/screens/leaderboard/live/LiveHead';
import { PlayerHeads, PlayerRow } from '@/screens/leaderboard/live/PlayerRow';
import { useLiveLeaderboard } from '@/screens/leaderboard/live/useLiveLeaderboard';
import { placeOfRound, roundsInOrder } from '@/screens/leaderboard/standings/playerRounds';
import { type RankedMember, standingsOf } from '@/screens/leaderboard/standings/ranking';
import { useAppSelector } from '@/store/hooks';
import { Empty, Header, List, MainButton, Page } from '@/ui';

/** Stands for the columns' heads among the players. */
const HEADS = null;

/** The live standings of a leaderboard, in any of its scoring formats. */
export function HeronfieldInvitational() {
  const translate = useTranslate();
  const navigation = useNavigation();
  const join = useJoin();
  // Without an id the hook loads nothing, and the page says that no data was found.
  const { id = '' } = useRoute<'HeronfieldInvitational'>().params ?? {};
  const { tournament, chosen, chooseRound, isLoading } = useLiveLeaderboard(id);
  const golferId = useAppSelector((state) => state.ProfileReducer.profileDetails?.data?._id);
  const [chosenFormat, chooseFormat] = useState<string>();
  // The player stays noted after closing, so that the row can fold up. Pressing A twice gives
  // open, then closing; pressing B next makes A closed at once.
  const [opened, setOpened] = useState({ player: '', isOpen: false });

  const formats = tournament?.scoring_options ?? [];
  // A choice that the tournament doesn't offer gives way to its first format, and 'gross' serves
  // while there are no formats at all.
  const { slug: format } = formats.find(({ slug }) => slug === chosenFormat) ?? formats[0] ?? { slug: 'gross' };
  const rows = useMemo(() => [HEADS, ...standingsOf(tournament, format)], [tournament, format]);
  // Both ids can be undefined while loading, and without the first check they would match and make
  // a host of the viewer.
  const isHost = golferId !== undefined && tournament?.admin_details?._id === golferId;

  function edit(member: RankedMember) {
    const rounds = roundsInOrder(member);
    // The position belongs to the sorted rounds sent along, not to the tournament's courses: for a
    // player who missed round 1, round 2 is at 0.
    navigation.navigate('EditScores', { data: { ...member, rounds }, currentRound: placeOfRound(rounds, chosen) });
  }

  const renderRow = (member: RankedMember | typeof HEADS, index: number) =>
    member === HEADS ? (
      <PlayerHeads format={format} isHost={isHost} />
    ) : (
      <PlayerRow
        member={member}
        chosen={chosen}
        format={format}
        scorecard={member._id === opened.player ? (opened.isOpen ? 'open' : 'closing') : 'closed'}
        onPress={() => setOpened({ player: member._id, isOpen: !(opened.isOpen && member._id === opened.player) })}
        onEdit={isHost ? () => edit(member) : undefined}
        isLast={index === rows.length - 1}
      />
    );

  return (
    <Page
      body="list"
      margin="cards"
      busy={isLoading}
      header={<Header />}
      foot={
        <MainButton name={translate('join')} disabled={!tournament} onPress={() => tournament && join(tournament)} />
      }
    >
      {tournament ? (
        <List
          rows={rows}
          keyOf={(member) => member?._id ?? 'heads'}
          renderRow={renderRow}
          keepsFirstRow
          empty={null}
          head={
            <LiveHead
              tournament={tournament}
              chosen={chosen}
              onRound={chooseRound}
              format={format}
              onFormat={chooseFormat}
            />
          }
        />
      ) : (
        !isLoading && <Empty text={translate('no data found')} />
      )}
    </Page>
  );
}
