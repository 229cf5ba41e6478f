/*
 * Lets the golfer pick points games on top of stroke play, vote for a future game, and open the
 * round. Picks are kept in local state until the next button hands them, with the players and
 * guests of that moment and the `data` of the earlier steps, to `openNewRound`. The list of games
 * to vote on takes another way: it is requested through the store on mount, and the vote sheet
 * reads it from there.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { whenConnected } from '@/core/connectionrequest';
import { useNavigation } from '@/core/navigation';
import { showErrorAlert } from '@/core/ToastMessage';
import { openNewRound } from '@/device';
import { useTranslate } from '@/i18n/Localization';
import { matchCaption, type PointsGame, scoringOptions } from '@/screens/round/games/pointsGames';
import { VoteSheet } from '@/screens/round/games/VoteSheet';
import { addingPlayers } from '@/screens/round/players/friendsPages';
import { useRoundPlayers } from '@/screens/round/players/useRoundPlayers';
import { StepPage } from '@/screens/round/wizard/StepPage';
import type { Handovers, StepProps } from '@/screens/round/wizard/steps';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { masterActions } from '@/store/master/slice';
import { Card, Fonts, Icons, OptionButtons, PageText, PlayersStrip, TextLink } from '@/ui';

/** The games that are played in the round, which then opens. */
export function GameType({ data, ...step }: StepProps & Partial<Handovers[2]>) {
  const navigation = useNavigation();
  const dispatch = useAppDispatch();
  const translate = useTranslate();
  const { shown, players, guests } = useRoundPlayers();
  // Selecting the comparison instead of the list means the page renders again for this only when
  // the list turns from empty to filled or back.
  const hasGames = useAppSelector((state) => state.MasterReducer.gameList.length > 0);
  const [chosen, setChosen] = useState<readonly PointsGame[]>([]);
  const [isVoting, setIsVoting] = useState(false);
  // The last word becomes the second part of the heading: "a b c" is shown as "a b" and "c". A
  // single word leaves the first part empty.
  const title = translate('pick your game').split(' ');

  const loadGames = () => whenConnected(() => dispatch(masterActions.gameTypeRequest()));
  // biome-ignore lint/correctness/useExhaustiveDependencies: once.
  useEffect(() => {
    loadGames();
  }, []);

  function choose(game: PointsGame | 'stroke play' | 'skins') {
    if (game === 'skins') showErrorAlert(translate('skins game will be live in may'));
    else if (game !== 'stroke play') {
      // A game that is picked anew goes to the end, and that order reaches `scoringOptions`.
      // Tapping stableford, modified, then stableford twice more leaves modified first.
      setChosen((now) => (now.includes(game) ? now.filter((other) => other !== game) : [...now, game]));
    }
  }

  function vote() {
    // A request on mount may have brought nothing, so an empty list is asked for again. The sheet
    // opens without waiting and fills from the store.
    if (!hasGames) loadGames();
    setIsVoting(true);
  }

  async function next() {
    // Without `data` nothing is opened and the golfer stays here, as when `openNewRound` gives a
    // falsy answer.
    const isOpen = data && (await openNewRound({ ...data, players, guests, scoringOptions: scoringOptions(chosen) }));
    // A round that has ended already shows its scorecard.
    if (isOpen && navigation.isFocused()) navigation.popTo('Summary');
  }

  return (
    <StepPage
      step={step}
      title={[title.slice(0, -1).join(' '), title.at(-1) ?? '']}
      onBack={() => step.changeNavigation(1)}
      onNext={next}
    >
      <Card>
        <OptionButtons
          label={translate('pick your game')}
          options={[
            { value: 'stroke play', label: translate('STROKE PLAY'), picture: Icons.strokeplay },
            { value: 'skins', label: translate('SKINS'), picture: Icons.skins },
            { value: 'stableford', label: translate('STABLEFORD'), picture: Icons.nines },
            { value: 'modified_stableford', label: translate('MOD. STABLEFORD'), picture: Icons.nines },
          ]}
          chosen={['stroke play', ...chosen]}
          onChoose={choose}
          look="tile"
          columns={2}
        />
        <TextLink name={`${translate('vote for').toUpperCase()} >`} onPress={vote} />
      </Card>
      <Card>
        <View>
          <PageText>{translate('add_players')}</PageText>
          <PageText style={styles.match}>{matchCaption(chosen)}</PageText>
        </View>
        <PlayersStrip players={shown} size={48} onAdd={() => navigation.navigate('Friends', addingPlayers())} />
      </Card>
      <VoteSheet visible={isVoting} onClose={() => setIsVoting(false)} />
    </StepPage>
  );
}

const styles = StyleSheet.create({ match: { fontFamily: Fonts.RobotoBold } });
