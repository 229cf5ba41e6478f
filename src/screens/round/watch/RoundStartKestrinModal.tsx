/*
 * Gathers what the golfer adds to a round begun on the watch and hands it over with the answer.
 * Players and guests live in the friends context, which `Friends` can change while the question is
 * hidden; the tapped tee and the posting choices are held by `Question`. Leaving for `Friends`
 * only turns `modalHideShow` off, so the component stays mounted and those choices survive. On a
 * yes, `roundStartChoices` turns them into the fields that go to `callback`.
 */
import { useEffect, useLayoutEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { run, useRunValue } from '@/core/run';
import type { CourseTee, StartRoundData } from '@/device';
import { platform } from '@/native/platform';
import { PostingOptions } from '@/screens/handicap/PostingOptions';
import { usePosting } from '@/screens/handicap/usePosting';
import { guestEntries, ownEntry } from '@/screens/round/players/company';
import { addingPlayers } from '@/screens/round/players/friendsPages';
import { type RoundStartChoices, roundStartChoices } from '@/screens/round/watch/roundStartChoices';
import { useWatchRound } from '@/screens/round/watch/useWatchRound';
import { useFriendsContext } from '@/social/useFriendsContext';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { profileActions } from '@/store/profile/slice';
import {
  ButtonRow,
  Ground,
  MainButton,
  ModalLayer,
  normalize,
  OtherButton,
  PageText,
  PageTitle,
  PlayersStrip,
  TeeStrip,
  useTheme,
} from '@/ui';

type RoundStartKestrinModalProps = {
  /** What the watch told when the round began; null when the app wasn't there. */
  data: StartRoundData | null;
  /** The round is here whole: only then it can go on to the server. */
  activeRoundModalButtonStatus: boolean;
  /** A yes brings the choices along. */
  callback: (yes: boolean, choices?: RoundStartChoices) => void;
};

const question = 'Would you like to sync your round \nwith the mobile app?';

/** Asks over any page whether a round that has begun on a Kestrin+ should come into the app, and who plays it. */
export function RoundStartKestrinModal(props: RoundStartKestrinModalProps) {
  return (
    <Ground name="picture">
      <Question {...props} />
    </Ground>
  );
}

function Question({ data, activeRoundModalButtonStatus, callback }: RoundStartKestrinModalProps) {
  const dispatch = useAppDispatch();
  const { text, line, ground } = useTheme();
  const profile = useAppSelector((state) => state.ProfileReducer.profileDetails?.data);
  const { groupUserKestrin, guestUserKestrin, setGroupUserKestrin, setModalHideShow, modalHideShow } =
    useFriendsContext();
  const isInGolf = useRunValue('isInGolf');
  // `teeIndex` counts from 1: with four tees, 3 gives `tees[2]` and 6 is cut to the last,
  // `tees[3]`. Zero, a missing index or an empty list gives no `playedTee`.
  const { course, tees, loading, playedTee } = useWatchRound(data);
  // Kept apart from `playedTee`, which is only preselected in the strip. Were the two merged, a
  // yes would send the watch's tee as if the golfer had chosen it.
  const [tappedTee, setTappedTee] = useState<CourseTee>();
  const posting = usePosting();
  const courseName = course?.courseName;
  const golferId = profile?._id;

  // `modalHideShow` is shared and `addPlayers` leaves it false, so a question that mounts has to
  // turn it on or it could stay invisible. The profile is asked for again; if its `_id` stays the
  // same, the effect below doesn't reset the group.
  useEffect(() => {
    dispatch(profileActions.profiledetailsRequest());
    setModalHideShow(true);
  }, [dispatch, setModalHideShow]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a profile that is loaded anew leaves the players as they are.
  useLayoutEffect(() => setGroupUserKestrin(golferId ? [ownEntry(profile)] : []), [golferId, setGroupUserKestrin]);

  function addPlayers() {
    // The question makes way; `Friends` brings it back.
    setModalHideShow(false);
    run.get('staticNav')?.navigate('Friends', addingPlayers());
  }

  // The course id is made a string to look up the posting; while no course is known, `undefined`
  // is passed instead. Players and guests go in as stored, and `roundStartChoices` reduces them to
  // ids and entries.
  const accept = () =>
    callback(
      true,
      roundStartChoices({
        players: groupUserKestrin,
        guests: guestUserKestrin,
        posting: posting.of(course && String(course.courseId)),
        tee: tappedTee,
      }),
    );

  // Both halves wait for the course: until it is found this reads 'No Course Name | 0 Holes', even
  // if the watch has already told 18 holes.
  const place = `${courseName || 'No Course Name'} | ${course ? data?.holeNumber : 0} Holes`;
  const room = normalize(16);
  // NO works at any time, while the main button stays disabled until the round is whole. The
  // button row lies outside the `ScrollView`, so it doesn't scroll away with long content.
  return (
    <ModalLayer
      // It would lie above an iPhone's golf view, too.
      visible={modalHideShow && !(isInGolf && platform.os === 'ios')}
      label="Round Started In Kestrin+"
      animationIn="fade"
      animationOut="fade"
      backdropOpacity={0.8}
    >
      <View style={[styles.card, { backgroundColor: ground, borderColor: text, borderRadius: normalize(20) }]}>
        <ScrollView
          showsVerticalScrollIndicator={false}
          style={styles.shrinking}
          contentContainerStyle={[styles.content, { padding: room, gap: normalize(12) }]}
        >
          <PageTitle first="Round Started In" second="Kestrin+" size={24} />
          <PageText>{question}</PageText>
          <PlayersStrip players={[...groupUserKestrin, ...guestEntries(guestUserKestrin)]} onAdd={addPlayers} />
          <View style={[styles.course, { borderColor: line, paddingVertical: normalize(10) }]}>
            <PageText>{place}</PageText>
          </View>
          {profile?.controls?.usga_settings === 'yes' && <PostingOptions posting={posting} courseName={courseName} />}
          <PageTitle isLead first="Where Are We" second="Playing From?" size={20} />
          <TeeStrip
            tees={tees}
            chosen={tappedTee ?? playedTee}
            onChoose={setTappedTee}
            loading={loading || posting.busy}
          />
        </ScrollView>
        <View style={{ padding: room, paddingTop: normalize(8) }}>
          <ButtonRow>
            <OtherButton name="no" onPress={() => callback(false)} />
            <MainButton
              name={activeRoundModalButtonStatus ? 'yes' : 'Loading...'}
              disabled={!activeRoundModalButtonStatus}
              onPress={accept}
            />
          </ButtonRow>
        </View>
      </View>
    </ModalLayer>
  );
}

/**
 * `card` and `shrinking` may shrink but not grow: a short question keeps its natural height, and a
 * long one gives way in the scrolling part instead of pushing the buttons out.
 */
const styles = StyleSheet.create({
  card: { flexShrink: 1, width: '92%', maxWidth: 480, borderWidth: 1, overflow: 'hidden' },
  shrinking: { flexGrow: 0, flexShrink: 1 },
  content: { alignItems: 'center' },
  course: { width: '100%', borderTopWidth: 1, borderBottomWidth: 1 },
});
