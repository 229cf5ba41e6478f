/*
 * Shows the invitations as slides, each with its host, its days and the buttons to join or
 * decline. Joining goes straight from the slide to the `useJoin` hook. Declining takes two steps:
 * the slide reports the press to the parent, which remembers the tournament and opens the one
 * dialog that serves all slides, and only a yes there sends the answer to the store. The slide
 * then learns from the store that its answer is on its way and marks its button busy.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { whenConnected } from '@/core/connectionrequest';
import { dateSpanInLine } from '@/core/Utils';
import { useTranslate } from '@/i18n/Localization';
import { ConfirmDecline } from '@/screens/leaderboard/cards/ConfirmDecline';
import { useIsAnswered } from '@/screens/leaderboard/cards/LeaderboardCard';
import { useJoin } from '@/screens/leaderboard/cards/useJoin';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import type { Tournament } from '@/store/leaderboard/records';
import { leaderboardActions } from '@/store/leaderboard/slice';
import { ButtonRow, Colors, Fonts, MainButton, normalize, Slider, Text, useTheme } from '@/ui';

/** The leaderboards of the day to which the golfer is invited, one beside the other. */
export function InvitationComponent({ data }: { data: readonly Tournament[] }) {
  const translate = useTranslate();
  const dispatch = useAppDispatch();
  const { text: color } = useTheme();
  // The id of the tournament whose decline button was pressed last. It lives here and not in the
  // slide because the dialog is shared. It stays after the dialog closes, and the next press
  // overwrites it.
  const [declined, setDeclined] = useState('');
  const [isAsking, setIsAsking] = useState(false);

  // Runs on a yes in the dialog. The dialog closes before the connection is looked at, so it goes
  // away whether or not the request is sent.
  function decline() {
    setIsAsking(false);
    // `as const` keeps the type of the answer at the literal 'no' instead of any string.
    // `useIsAnswered` looks for a running request by these same two fields.
    const answer = { tournament_id: declined, acceptance: 'no' } as const;
    whenConnected(() => dispatch(leaderboardActions.acceptleaderboardRequest(answer)));
  }

  return (
    <View style={styles.whole}>
      <Text role="heading" style={[styles.lead, { color, fontSize: normalize(12), lineHeight: normalize(16) }]}>
        {translate('you are invited to play')}
      </Text>
      <Slider
        data={data}
        renderItem={(tournament) => (
          <Invitation
            tournament={tournament}
            onDecline={() => {
              // Both updates belong to one press, and React renders them together, so the dialog
              // does not open with the id of an earlier slide.
              setDeclined(tournament._id);
              setIsAsking(true);
            }}
          />
        )}
        pagination
        paginationShow
        scroll={90}
        bounces={false}
        sliderStyle={{ marginTop: normalize(8) }}
        paginationStyle={styles.dots}
        active={styles.currentDot}
      />
      <ConfirmDecline visible={isAsking} onYesPress={decline} onNoPress={() => setIsAsking(false)} />
    </View>
  );
}

type InvitationProps = { tournament: Tournament; onDecline: () => void };

function Invitation({ tournament, onDecline }: InvitationProps) {
  const translate = useTranslate();
  const join = useJoin('please connect with internet');
  // Matched by the tournament's id as well as the answer, so declining one invitation does not
  // turn the button of its neighbour.
  const isDeclining = useIsAnswered(tournament, 'no');
  const { text: color, line: backgroundColor } = useTheme();
  const golferId = useAppSelector((state) => state.ProfileReducer.profileDetails?.data?._id);
  // `loading` is read from the tournament's own record and disables both buttons, while
  // `isDeclining` marks only the decline button.
  const { tournament_name, admin_details: host, start_dt, end_dt, loading } = tournament;
  // Until the profile is there `golferId` is undefined, and so is the id of a missing host.
  // Without the first test these two would count as equal, and the golfer would lose the decline
  // button as if they were the host.
  const isHost = golferId !== undefined && host?._id === golferId;

  return (
    <View style={{ gap: normalize(12) }}>
      <View accessible>
        <Text
          numberOfLines={1}
          adjustsFontSizeToFit
          style={[styles.name, { color, fontSize: normalize(24), lineHeight: normalize(28) }]}
        >
          {tournament_name}
        </Text>
        <Text style={[styles.lead, { color, fontSize: normalize(10), lineHeight: normalize(14) }]}>LeaderBoard</Text>
      </View>
      <View style={styles.row}>
        <Fact caption="CREATED BY" fact={host?.full_name ?? ''} />
        <View style={[styles.divider, { backgroundColor }]} />
        <Fact caption="STARTING ON" fact={dateSpanInLine(start_dt, end_dt)} />
      </View>
      <View style={[styles.buttons, isHost && styles.alone]}>
        <ButtonRow>
          {!isHost && (
            <MainButton
              name={translate('decline')}
              onPress={onDecline}
              busy={isDeclining}
              disabled={loading}
              backgroundColor={Colors.white}
              color={Colors.black}
            />
          )}
          <MainButton name={translate('join')} onPress={() => join(tournament)} disabled={loading} />
        </ButtonRow>
      </View>
    </View>
  );
}

/**
 * Two of these share a row evenly, as each has `flex: 1`, with the divider between them. A long
 * name stays on one line and its letters shrink to fit. Caption and fact are one element for
 * screen readers.
 */
function Fact({ caption, fact }: { caption: string; fact: string }) {
  const { text: color, faint } = useTheme();
  return (
    <View accessible style={styles.fact}>
      <Text style={[styles.caption, { color: faint, fontSize: normalize(10), lineHeight: normalize(14) }]}>
        {caption}
      </Text>
      <Text
        numberOfLines={1}
        adjustsFontSizeToFit
        style={[styles.said, { color, fontSize: normalize(13), lineHeight: normalize(17) }]}
      >
        {fact}
      </Text>
    </View>
  );
}

/**
 * `alone` is for the host, who has only the join button: a row 300 wide is narrowed to 210 and
 * centred.
 */
const styles = StyleSheet.create({
  whole: { width: '100%' },
  lead: { fontFamily: Fonts.RobotoBold, textAlign: 'center', textTransform: 'uppercase', letterSpacing: 1 },
  name: { fontFamily: Fonts.RobotoBlackItalic, textAlign: 'center', textTransform: 'uppercase', paddingHorizontal: 6 },
  row: { flexDirection: 'row' },
  divider: { width: 1 },
  fact: { flex: 1, minWidth: 0, alignItems: 'center', paddingHorizontal: 8 },
  caption: { fontFamily: Fonts.RobotoRegular },
  said: { fontFamily: Fonts.RobotoBold, maxWidth: '100%' },
  buttons: { width: '100%' },
  alone: { width: '70%', alignSelf: 'center' },
  // Black dots want a light ground.
  currentDot: { backgroundColor: Colors.blue },
  dots: {
    alignSelf: 'center',
    backgroundColor: Colors.white,
    borderRadius: 8,
    paddingHorizontal: 10,
    paddingVertical: 4,
  },
});
