/*
 * Spreads one record of statistics over the fairway and the green diagram, one above the other.
 * Neither gets a callback, so both show percentages and can't be pressed.
 */
import { View } from 'react-native';
import { useTranslate } from '@/i18n/Localization';
import type { Directions } from '@/store/master/records';
import { FairwayDiagram } from '@/ui/golf/diagrams/FairwayDiagram';
import { GreenDiagram } from '@/ui/golf/diagrams/GreenDiagram';
import { normalize } from '@/ui/look/normalize';

/** Where the tee shots and the approaches of a round, or of many, ended. */
export function ShotDiagrams({ stats }: { stats: Partial<Directions> | null | undefined }) {
  const translate = useTranslate();
  // Stats that are missing or incomplete pass undefined as a share, which the diagrams count as 0
  // when they look for the largest. Both diagrams therefore keep their place, with no region
  // filled, until there are figures.
  return (
    <View style={{ width: '100%', gap: normalize(20) }}>
      <FairwayDiagram
        heading={translate('average fairways')}
        left={stats?.total_fairwayLeft}
        center={stats?.total_fairwayCenter}
        right={stats?.total_fairwayRight}
      />
      <GreenDiagram
        heading={translate('average green in regulation')}
        green={stats?.approach_position_green_percentage}
        missLong={stats?.approach_position_long_percentage}
        missShort={stats?.approach_position_short_percentage}
        missLeft={stats?.approach_position_left_percentage}
        missRight={stats?.approach_position_right_percentage}
      />
    </View>
  );
}
