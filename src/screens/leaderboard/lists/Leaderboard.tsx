/*
 * Frames the shared section of leaderboard lists as a page of its own, with a title above and a
 * button below that starts the steps for a new one. The section loads its lists itself; the page
 * adds the check of the connection on each focus and passes on the tab named in the route.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { whenConnected } from '@/core/connectionrequest';
import { useNavigation, useRoute } from '@/core/navigation';
import { useTranslate } from '@/i18n/Localization';
import { LeaderboardSection, type LeaderboardTab } from '@/screens/leaderboard/lists/LeaderboardSection';
import { Card, Header, Icons, MainButton, Page, PageTitle, useTheme } from '@/ui';

/** All leaderboards, and the way to make one. */
export function Leaderboard() {
  const translate = useTranslate();
  const navigation = useNavigation();
  // Without params the tab stays undefined, and the section's own default applies.
  const { tab } = useRoute<'Leaderboard'>().params ?? {};
  // The lists themselves also stand on the home, where nobody has asked for them.
  useFocusEffect(useCallback(() => void whenConnected(), []));
  return (
    <Page
      body="list"
      margin="cards"
      header={<Header />}
      foot={
        <MainButton
          name={translate('create new leaderboard')}
          onPress={() => navigation.navigate('LeaderboardSteps')}
        />
      }
    >
      <PageTitle picture={Icons.leaderboard_light} second={translate('leaderb')} />
      <Card isFilling>
        <Lists tab={tab} />
      </Card>
    </Page>
  );
}

function Lists({ tab }: { tab?: LeaderboardTab }) {
  // Passing a colour is what makes the section draw a line below its tabs; its default is an empty
  // text, which draws none.
  const { line } = useTheme();
  return <LeaderboardSection currentTab={tab} horizontalLineColor={line} />;
}
