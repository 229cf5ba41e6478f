/*
 * Draws the longest drive as a row, and the last and best round as two tiles, from statistics that
 * may not have come yet. The golfer's profile decides between yards and metres, and that one
 * choice sets both the converted figure and its unit. As long as the statistics are null every
 * figure is a dash, so that nobody takes a missing answer for a zero.
 */
import { useNavigation } from '@/core/navigation';
import { getParValue, getYards, readsYards } from '@/core/Utils';
import { useTranslate } from '@/i18n/Localization';
import { useAppSelector } from '@/store/hooks';
import type { RoundStatistics } from '@/store/master/records';
import { Card, Figure, FigureTile, Icons, ListRow, TextLink, TileRow } from '@/ui';

type SummaryCardProps = {
  /** Null until they have come for the first time. */
  stats: Partial<RoundStatistics> | null;
  /** The golfer waits for them. */
  busy: boolean;
};

/** A round of which nothing is known yet; its tile has its height already. */
const unknown = { figure: '-', note: ' ' };

/** The golfer's longest drive, last and best round. */
export function SummaryCard({ stats, busy }: SummaryCardProps) {
  const translate = useTranslate();
  const navigation = useNavigation();
  const inYards = useAppSelector((state) => readsYards(state.ProfileReducer.profileDetails?.data));
  const unit = inYards ? 'Y' : 'M';
  // The dash depends on the statistics as a whole being null, not on this one field.
  const drive = stats ? getYards(stats.longest_drive, inYards) : unknown.figure;
  // Serves as the row's title and opens its label, which adds figure and unit, such as a dash and
  // Y before the first answer.
  const longestDrive = `${translate('longest')} ${translate('drive')}`;
  // Gives a tile its props, spread into FigureTile. Null statistics give the dash without a badge;
  // statistics that lack these fields give figure 0, the badge for par value 0 and a note that
  // begins with 0.
  const round = (score?: number, toPar?: number, holes?: number) =>
    stats
      ? { figure: score ?? 0, badge: getParValue(toPar ?? 0), note: `${holes ?? 0} ${translate('holesonly')}` }
      : unknown;
  return (
    <Card isMain title={translate('summary')} picture={Icons.tab1} busy={busy}>
      <ListRow
        isCapital
        icon={Icons.longestDrive}
        title={longestDrive}
        label={`${longestDrive}, ${drive} ${unit}`}
        end={<Figure figure={drive} unit={unit} size={28} />}
      />
      <TileRow>
        <FigureTile
          picture={Icons.lastRound}
          caption={translate('last round')}
          {...round(stats?.lastRound, stats?.LastPar, stats?.lastRoundHole)}
        />
        <FigureTile
          picture={Icons.bestRound}
          caption={translate('best round')}
          {...round(stats?.bestRound, stats?.avgBestPar, stats?.bestRoundHole)}
        />
      </TileRow>
      <TextLink
        name={translate('view all rounds')}
        picture={Icons.rightarrow}
        onPress={() => navigation.navigate('Rounds')}
      />
    </Card>
  );
}
