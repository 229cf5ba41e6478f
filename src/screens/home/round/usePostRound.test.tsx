/*
 * Plays the end of a round through usePostRound on a small home page and checks which pages open
 * after it. One press begins the flow with a fixed round; a second button exists only while the
 * hook is asking, and pressing it finishes the question. The profile's settings and the sandbox's
 * situations decide which way the flow goes.
 */
import { sandboxForTests, signedInStore } from '@sandbox/testing';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Pressable } from 'react-native';
import { usePostRound } from '@/screens/home/round/usePostRound';
import { openScreen } from '@/screens/screenForTests';

const sandbox = sandboxForTests();
const ended = {
  total_score: 82,
  course_id: 'C',
  course_name: 'Alder Hollow',
  round_time: 200,
  stat_id: 'S',
  round_id: 'R',
  isGame: false,
};
/**
 * The id is the round's stat_id, not its round_id R.
 */
const statistics = ['SummaryStats', { rounndId: 'S', direct: true }];

/** Has the round end with a press, and be asked about with another. */
function Home() {
  const { begin, finish, isAsking } = usePostRound();
  const answer = () => {
    // Both calls see isAsking still true from the same render, but they set the same next step, so
    // only one statistics page may open.
    finish();
    finish();
  };
  return (
    <>
      <Pressable role="button" aria-label="end" onPress={() => begin(ended)} />
      {isAsking && <Pressable role="button" aria-label="answer" onPress={answer} />}
    </>
  );
}

async function endRound(settings: object) {
  sandbox.current.world.regular.profile.customize_settings = settings;
  const { store } = await signedInStore(sandbox);
  const page = openScreen({ Summary: Home }, store, undefined, true);
  fireEvent.press(screen.getByLabelText('end'));
  return page;
}

// With survey_popup true the questions are requested; if that fails, post_round_email decides:
// true goes on to the statistics, null still asks. With survey_popup false there is no request:
// false asks, null goes on.
test.each([
  [{ survey_popup: true, post_round_email: true }, '', 'is asked'],
  [{ survey_popup: true, post_round_email: true }, 'broken@survey-master', 'sees the statistics'],
  [{ survey_popup: true, post_round_email: null }, 'broken@survey-master', 'is asked'],
  [{ survey_popup: false, post_round_email: false }, '', 'is asked'],
  [{ survey_popup: false, post_round_email: null }, '', 'sees the statistics'],
])('after a round a golfer with %j (server: "%s") %s', async (settings, situations, outcome) => {
  sandbox.play(situations);
  const { pages } = await endRound(settings);
  if (outcome === 'is asked') fireEvent.press(await screen.findByLabelText('answer'));
  await waitFor(() => expect(pages().slice(1)).toEqual([statistics]));
});

test('the question waits until the golfer is back at home', async () => {
  const { cover, uncover, pages } = await endRound({ survey_popup: true, post_round_email: true });
  cover();
  // Only after this request can the popup come up. It is due 500 ms after the answer, so the 800
  // ms below would be enough for it to show on an uncovered page.
  await waitFor(() => expect(sandbox.current.requests.at(-1)?.path).toContain('survey-master'));
  // It would come by now.
  await act(() => new Promise((resolve) => setTimeout(resolve, 800)));
  expect([screen.queryByLabelText('answer'), pages()]).toEqual([null, [['Summary'], ['cover']]]);
  // Losing focus clears the timer but keeps the next step, so coming back starts the wait anew.
  uncover();
  await screen.findByLabelText('answer');
});
