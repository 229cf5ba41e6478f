import { useNavigation } from '@/core/navigation';
import { getParValue, getYards, readsYards } from '@/core/Utils';
import { useTranslate } from '@/i18n/Localization';
import { useAppSelector } from '@/store/hooks';
import type { RoundStatistics } from '@/store/master/records';
import { Card, Figure, FigureTile, Icons, ListRow, TextLink, TileRow } from '@/ui';

type SummaryCardProps = {
  /** Null until they have come for the first time. */
  stats: Partial<RoundStatistics> | null;
  /** They are on the way. */
  busy: boolean;
};

/** The golfer's longest drive, last and best round. */
export function SummaryCard({ stats, busy }: SummaryCardProps) {
  const translate = useTranslate();
  const navigation = useNavigation();
  const inYards = useAppSelector((state) => readsYards(state.ProfileReducer.profileDetails?.data));
  const unit = inYards ? 'Y' : 'M';
  const drive = getYards(stats?.longest_drive, inYards);
  const longestDrive = `${translate('longest')} ${translate('drive')}`;
  const holes = (count = 0) => `${count} ${translate('holesonly')}`;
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
          figure={stats?.lastRound ?? 0}
          badge={getParValue(stats?.LastPar ?? 0)}
          caption={translate('last round')}
          note={holes(stats?.lastRoundHole)}
        />
        <FigureTile
          picture={Icons.bestRound}
          figure={stats?.bestRound ?? 0}
          badge={getParValue(stats?.avgBestPar ?? 0)}
          caption={translate('best round')}
          note={holes(stats?.bestRoundHole)}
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
