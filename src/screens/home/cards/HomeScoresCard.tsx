import { useNavigation } from '@/core/navigation';
import { useTranslate } from '@/i18n/Localization';
import { ProfileLock, useHasProfile } from '@/screens/home/cards/ProfileLock';
import type { RoundStatistics } from '@/store/master/records';
import { Card, CardTitle, Icons, Scoreboard, ShotDiagrams, TextLink } from '@/ui';

type HomeScoresCardProps = {
  /** Null until they have come for the first time. */
  stats: Partial<RoundStatistics> | null;
  /** The golfer waits for them. */
  busy: boolean;
};

/** How often the golfer made which score, and where drives and approaches end. */
export function HomeScoresCard({ stats, busy }: HomeScoresCardProps) {
  const translate = useTranslate();
  const navigation = useNavigation();
  const hasProfile = useHasProfile();
  return (
    <Card isMain title={translate('score')} picture={Icons.tab2} busy={busy && hasProfile}>
      {hasProfile ? (
        <>
          <CardTitle title={translate('scoreboard')} />
          <Scoreboard stats={stats} />
          <ShotDiagrams stats={stats} />
          <TextLink
            name={translate('show more')}
            picture={Icons.rightarrow}
            onPress={() => navigation.navigate('Rounds')}
          />
        </>
      ) : (
        <ProfileLock />
      )}
    </Card>
  );
}
