/*
 * Shows the rounds it is given as tiles in their given order, with a link to the full list, or a
 * notice when there are none. It neither sorts nor shortens the list; that is up to the caller.
 * Opening a round may also set a flag in `run` for the summary page.
 */
import { useNavigation } from '@/core/navigation';
import { run } from '@/core/run';
import { formatDate, getCourseName } from '@/core/Utils';
import { useTranslate } from '@/i18n/Localization';
import { openRound } from '@/screens/stats/list/RoundRow';
import type { GolfRound } from '@/store/master/records';
import { Card, Empty, FigureTile, Icons, TextLink, TileRow } from '@/ui';

/** The golfer's latest rounds, and the way to all of them. */
export function LatestRoundsCard({ rounds }: { rounds: readonly GolfRound[] }) {
  const translate = useTranslate();
  const navigation = useNavigation();

  // A round with a `team_id` opens without setting the flag. For the others it is set before the
  // page changes, so it is already there when the golfer comes back.
  function open(round: GolfRound) {
    // Once the round is changed or deleted, this page's figures are asked for again.
    if (!round.team_id) run.set('refreshSummery', true);
    openRound(navigation, round);
  }

  return (
    <Card isMain title={translate('my rounds')} picture={Icons.rounds}>
      {rounds.length > 0 ? (
        <>
          <TileRow>
            {rounds.map((round) => (
              <FigureTile
                key={round._id}
                figure={round.totalScore}
                caption={formatDate(round.createdAt, 'MM/DD')}
                note={getCourseName(round.courseName, true).toUpperCase()}
                onPress={() => open(round)}
              />
            ))}
          </TileRow>
          <TextLink
            name={translate('view all rounds')}
            picture={Icons.rightarrow}
            onPress={() => navigation.navigate('Rounds')}
          />
        </>
      ) : (
        <Empty text={translate('no round found')} />
      )}
    </Card>
  );
}
