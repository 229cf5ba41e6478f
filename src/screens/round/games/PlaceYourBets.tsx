/*
 * Shows the current course, a slider for the stake and tiles for the game, each choice held in the
 * state of the page. Skipping and going on share one handler, which asks `mayOpenRound` before it
 * leads to the steps of a new round. Going back returns to the page before, while closing pops to
 * the summary.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNavigation } from '@/core/navigation';
import { distance } from '@/core/Utils';
import { mayOpenRound, useDeviceValue } from '@/device';
import { useTranslate } from '@/i18n/Localization';
import { useSideMenu } from '@/screens/home/menu/SideMenu';
import { useCourseAtAnyDistance } from '@/store/profile/currentCourse';
import {
  Card,
  CourseBanner,
  Header,
  HeaderButton,
  Icons,
  OptionButtons,
  Page,
  PageTitle,
  PanelBar,
  PanelFoot,
  ValueSlider,
} from '@/ui';

/**
 * Spread into the slider as its limits and step, with the minimum also the first stake. From 10 to
 * 1000 in tens makes 100 positions.
 */
const stakes = { min: 10, max: 1000, step: 10 };
/** Of the slider's handle, by the digits of the stake that stands above it; drawn 320 wide. */
const handleWidths: Record<number, number> = { 3: 55, 4: 60 };

/**
 * Each value is at once what `setGame` stores and the phrase that is translated for the tile. `as
 * const` keeps the values literal, so that `Game` is a union of these names rather than any
 * string.
 */
const games = [
  { value: 'wolf', picture: Icons.wolf },
  { value: 'skins', picture: Icons.skins },
  { value: 'match play', picture: Icons.matchplay },
  { value: 'nassau', picture: Icons.nassu },
  { value: 'stroke play', picture: Icons.strokeplay },
  { value: 'nines', picture: Icons.nines },
] as const;
type Game = (typeof games)[number]['value'];

/** What the golfers play for, and at which game. The server opens this page through a notification. */
export function PlaceYourBets() {
  const navigation = useNavigation();
  const translate = useTranslate();
  const sideMenu = useSideMenu();
  const course = useCourseAtAnyDistance();
  // May be missing, as may the course, hence the optional access to the coordinates that go to
  // `distance`.
  const here = useDeviceValue('lastLocation');
  // Changes with every move of the slider, because the handle's width follows the number of
  // digits: 10 has two and falls back to 50, 100 takes 55 and 1000 takes 60.
  const [stake, setStake] = useState(stakes.min);
  // Undefined until a tile is pressed, so no game is marked at first.
  const [game, setGame] = useState<Game>();
  const menu = <HeaderButton name={translate('MENU')} picture={Icons.menuheader} onPress={sideMenu.open} />;
  const setUpRound = async () => {
    // A falsy answer leaves the golfer on this page, with stake and game as they were.
    if (await mayOpenRound()) navigation.navigate('GameSteps');
  };
  return (
    <Page
      margin="cards"
      banner={
        <CourseBanner
          course={course}
          distance={distance(here?.latitude, here?.longitude, course?.latitude, course?.longitude)}
          showsNoDistance
          header={<Header leftPart={menu} />}
        />
      }
      foot={<PanelFoot isBlack onSkip={setUpRound} onNext={setUpRound} />}
    >
      <PanelBar
        isBlack
        first={translate('let’s make this')}
        second={`${translate('interesting')}.`}
        onBack={() => navigation.goBack()}
        onClose={() => navigation.popTo('Summary')}
      />
      <Card>
        <View style={styles.title}>
          <PageTitle isLead first={translate('place_your')} second={translate('bets')} />
        </View>
        <ValueSlider
          {...stakes}
          label={translate('bets')}
          value={stake}
          onMove={setStake}
          onChange={setStake}
          textOf={(value) => `$${value}`}
          handleWidth={handleWidths[String(stake).length] ?? 50}
        />
      </Card>
      <Card>
        <View style={styles.title}>
          <PageTitle isLead first={translate('pick_your')} second={translate('game')} />
        </View>
        <OptionButtons
          label={translate('game')}
          options={games.map(({ value, picture }) => ({ value, picture, label: translate(value) }))}
          chosen={game}
          onChoose={setGame}
          look="tile"
          columns={3}
        />
      </Card>
      {sideMenu.menu}
    </Page>
  );
}

const styles = StyleSheet.create({ title: { alignItems: 'center' } });
