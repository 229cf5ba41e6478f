/*
 * Lists the games from the store in a sheet, where the golfer ticks some and may write in another.
 * Each tap passes through `votesAfter`, which decides whether the new selection is allowed.
 * Submitting needs at least one tick and a connection; the sheet then closes once the server has
 * answered.
 */
import { useState } from 'react';
import { whenConnected } from '@/core/connectionrequest';
import { showErrorAlert } from '@/core/ToastMessage';
import { useTranslate } from '@/i18n/Localization';
import { gameTitle, votesAfter } from '@/screens/round/games/votes';
import { ask } from '@/store/appStore';
import { useAppSelector } from '@/store/hooks';
import type { GameType } from '@/store/master/records';
import { masterActions } from '@/store/master/slice';
import { useIsRunning } from '@/store/requestHooks';
import { List, ListRow, MainButton, PageText, Sheet, TextField } from '@/ui';

/** Has the golfer say which games the app should have next. What was chosen stays while the sheet is closed. */
export function VoteSheet({ visible, onClose }: { visible: boolean; onClose: () => void }) {
  const translate = useTranslate();
  const games = useAppSelector((state) => state.MasterReducer.gameList);
  // Handed on to `gameTitle`, which needs it for the last word of a title.
  const profileState = useAppSelector((state) => state.ProfileReducer);
  const [votedGames, setVotedGames] = useState<readonly string[]>([]);
  const [otherGame, setOtherGame] = useState('');
  const busy = useIsRunning(masterActions, 'selectedGame');

  function vote(game: GameType) {
    // Null means a fourth game was tapped; the three votes then stay and a message explains why. A
    // vote that can't be taken back returns the same array, so the state doesn't change.
    const votes = votesAfter(votedGames, game);
    if (votes) setVotedGames(votes);
    else showErrorAlert(translate('Please pick upto 3 games'));
  }

  /** Ends with the server's answer, so that the button takes no second press before. */
  async function submit() {
    // A written suggestion alone isn't enough: without a ticked game nothing is sent.
    if (votedGames.length === 0) {
      showErrorAlert(translate('please vote before submit'));
      return;
    }
    await whenConnected(async () => {
      // A falsy answer keeps the sheet open with the votes and the text in place, ready for
      // another press.
      const { answer } = await ask(masterActions.selectedGameRequest({ votedGames: [...votedGames], otherGame }));
      if (answer) onClose();
    });
  }

  return (
    <Sheet visible={visible} onClose={onClose} title={translate('vote for').toUpperCase()} height="80%">
      <PageText>{translate('Pick up to 3 Games')}</PageText>
      <List
        rows={games}
        keyOf={({ _id }) => _id}
        renderRow={(game, index) => (
          <ListRow
            title={gameTitle(game, profileState)}
            isChecked={votedGames.includes(game._id)}
            hasLine={index > 0}
            onPress={() => vote(game)}
          />
        )}
        empty={translate('no game found')}
      />
      <TextField
        value={otherGame}
        onChangeText={setOtherGame}
        placeholder={translate('Write your suggested game here')}
      />
      <MainButton name={translate('submit')} busy={busy} onPress={submit} />
    </Sheet>
  );
}
