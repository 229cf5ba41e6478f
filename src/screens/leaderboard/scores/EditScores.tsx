/*
 * Shows a player's round as a row of hole tabs above the cards of the chosen hole, and lets the
 * host step between holes and save. The rounds, the chosen place and the saving come from
 * `useScoreEditor`; the cards hand a whole changed hole back through `setHole`, and the next
 * render shows it. `save` is given `tell`, which opens the success dialog for a moment. Labels and
 * roles carry the state in words, and the tests find the controls by them.
 */
import { useEffect, useRef, useState } from 'react';
import { Image, Pressable, StyleSheet, View } from 'react-native';
import { useRoute } from '@/core/navigation';
import { fullName, shorten } from '@/core/Utils';
import { useTranslate } from '@/i18n/Localization';
import { memberPicture } from '@/screens/leaderboard/cards/LeaderboardCard';
import { Shots, Strokes } from '@/screens/leaderboard/scores/HoleCards';
import { ScoreSaveSuccessModal } from '@/screens/leaderboard/scores/ScoreSaveSuccessModal';
import { useScoreEditor } from '@/screens/leaderboard/scores/useScoreEditor';
import type { TournamentRound } from '@/store/leaderboard/records';
import {
  Colors,
  Empty,
  Fonts,
  Header,
  Icons,
  MainButton,
  normalize,
  Page,
  PersonRow,
  ScrollingRow,
  SelectField,
  Text,
  useTheme,
} from '@/ui';

/** The most letters that show of the player's name. */
const NAME = 16;
/** How long a saved score is told, in milliseconds. */
const TOLD = 2000;

/** The host of a leaderboard corrects a player's scores here, hole by hole. */
export function EditScores() {
  // Opened without params, the screen has no player and starts at the first place.
  const { data, currentRound = 0 } = useRoute<'EditScores'>().params ?? {};
  const translate = useTranslate();
  const editor = useScoreEditor(data, currentRound);
  // `place` is the hole's place on the course, not its position in the row. In a row that begins
  // with place 9, hole 10 stands at index 0, which is why the row looks up its current index and
  // the tabs show `place + 1`.
  const { rounds, holes, place, hole, setHole, showHole, move, save, isSaved } = editor;
  const { isTold, tell } = useBriefNews();

  // `hole` is undefined when the player lacks the chosen round. The page then shows the empty text
  // and the save button is disabled, but the round can still be changed in the header.
  return (
    <>
      <Page
        margin="cards"
        header={
          <View style={{ gap: normalize(8) }}>
            <Header title="EDIT SCORECARD" />
            <PersonRow
              name={shorten(fullName(data ?? {}), NAME)}
              picture={data && memberPicture(data)}
              action={
                <View style={{ width: normalize(110) }}>
                  <SelectField
                    label="Round"
                    placeholder="Round"
                    choices={rounds.map((round, index) => ({ value: index, label: roundName(round, index) }))}
                    chosen={editor.roundPlace}
                    onChoose={editor.showRound}
                  />
                </View>
              }
            />
            <View role="tablist" aria-label={translate('holesonly')}>
              <ScrollingRow current={holes.findIndex((each) => each.place === place)}>
                {holes.map((each) => (
                  <HoleNumber
                    key={each.place}
                    number={each.place + 1}
                    isCurrent={each.place === place}
                    isSaved={isSaved(each)}
                    onPress={() => showHole(each.place)}
                  />
                ))}
              </ScrollingRow>
            </View>
          </View>
        }
        foot={
          <View style={[styles.row, { gap: normalize(12) }]}>
            <Arrow name="Previous hole" onPress={() => move(-1)} />
            <View style={styles.rest}>
              <MainButton name="Save Scores" disabled={!hole} busy={editor.isSaving} onPress={() => save(tell)} />
            </View>
            <Arrow name="Next hole" isForward onPress={() => move(1)} />
          </View>
        }
      >
        {hole ? (
          <>
            <Strokes hole={hole} onChange={setHole} />
            <Shots hole={hole} onChange={setHole} />
          </>
        ) : (
          <Empty text={translate('no record found')} />
        )}
      </Page>
      <ScoreSaveSuccessModal visible={isTold} />
    </>
  );
}

/** By its number in the leaderboard, since a player may lack an earlier round; without one by its place. */
const roundName = (round: TournamentRound, place: number) => `Round ${round.tournament_round_sequence ?? place + 1}`;

/** Shows something for a moment; the first of several ends it. */
function useBriefNews() {
  const [isTold, setIsTold] = useState(false);
  // Held in a ref, since setting it needs no render and the cleanup has to reach the latest timer.
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  // Stops the timer when the screen goes away. The inner function reads the ref at that point, not
  // when the effect is set up, when no timer exists yet.
  useEffect(() => () => clearTimeout(timer.current), []);
  function tell() {
    // News that comes while the dialog shows doesn't start the time anew: told at 0 and at 1500
    // ms, it closes at 2000 ms.
    if (isTold) return;
    setIsTold(true);
    timer.current = setTimeout(() => setIsTold(false), TOLD);
  }
  return { isTold, tell };
}

/**
 * The icon is the one for going back; `isForward` turns the button by 180 degrees. The area of 44
 * doesn't scale with the icon, and `hitSlop` adds 12 on each side, so 68 by 68 reacts to a touch.
 */
function Arrow({ name, isForward = false, onPress }: { name: string; isForward?: boolean; onPress: () => void }) {
  const { text } = useTheme();
  const side = normalize(16);
  return (
    <Pressable
      role="button"
      aria-label={name}
      hitSlop={12}
      onPress={onPress}
      style={({ pressed }) => [styles.arrow, isForward && styles.turned, pressed && styles.pressed]}
    >
      <Image source={Icons.newBack} resizeMode="contain" tintColor={text} style={{ width: side, height: side }} />
    </Pressable>
  );
}

/**
 * `number` counts from 1, as golfers do, unlike `place`.
 */
type HoleNumberProps = { number: number; isCurrent: boolean; isSaved: boolean; onPress: () => void };

function HoleNumber({ number, isCurrent, isSaved, onPress }: HoleNumberProps) {
  const { text, ground, frame } = useTheme();
  const side = normalize(36);
  // An unsaved hole is red whether it is current or not. A saved one that is current takes the
  // ground colour, because its tab is filled with the text colour and the number would vanish in
  // it.
  const color = isSaved ? (isCurrent ? ground : text) : Colors.red;
  return (
    <Pressable
      role="tab"
      aria-selected={isCurrent}
      aria-label={`Hole ${number}${isSaved ? ', saved' : ''}`}
      onPress={onPress}
      style={[
        styles.number,
        { width: side, height: side, borderRadius: normalize(10), borderColor: frame },
        isCurrent && { backgroundColor: text },
      ]}
    >
      <Text style={{ color, fontFamily: Fonts.RobotoBold, fontSize: normalize(15) }}>{number}</Text>
    </Pressable>
  );
}

/**
 * Holds just what depends on neither the theme nor `normalize`; those values are added where the
 * views are drawn.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  rest: { flex: 1 },
  arrow: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  turned: { transform: [{ rotate: '180deg' }] },
  pressed: { opacity: 0.6 },
  number: { alignItems: 'center', justifyContent: 'center', borderWidth: 1 },
});
