import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { StartRoundData } from '@/device/liveRound/roundFrame';
import { Overlay, OverlayButton } from '@/device/overlays/Overlay';
import { getCourseInfo } from '@/device/storedRounds/courseInfo';
import { platform } from '@/native/platform';
import { useAppSelector } from '@/store/hooks';
import { Colors } from '@/ui/Colors';
import { Fonts } from '@/ui/Fonts';
import { normalize } from '@/ui/normalize';
import { Text } from '@/ui/Text';
import { TextStroke } from '@/ui/TextStroke';

/** What a watch can't know about a round. */
export type RoundStartChoices = {
  /** The ids of the players, the golfer's own first. */
  members: string[];
  guest: object[];
  is_group: true;
  /** How the round is posted to the handicap service; `HCP_N` is "" on iPhones when it isn't. */
  USGADetails: null;
  USGA: false;
  HCP_N: null | '';
};

type RoundStartKestrinModalProps = {
  /** What the watch told when the round began; null when the app wasn't there. */
  data: StartRoundData | null;
  /** The round is here whole: only then it can go on to the server. */
  activeRoundModalButtonStatus: boolean;
  /** A yes brings the choices along. */
  callback: (yes: boolean, choices?: RoundStartChoices) => void;
};

/** Asks over any screen whether a round that has begun on a Kestrin+ should come into the app. */
export function RoundStartKestrinModal({ data, activeRoundModalButtonStatus, callback }: RoundStartKestrinModalProps) {
  const golfer = useAppSelector((state) => state.ProfileReducer.profileDetails?.data?._id);
  const courseName = useCourseName(data?.courseId);

  const accept = () =>
    callback(true, {
      members: golfer ? [golfer] : [],
      guest: [],
      is_group: true,
      USGADetails: null,
      USGA: false,
      HCP_N: platform.os === 'ios' ? '' : null,
    });
  return (
    // As high as the question about stored rounds, which lies above this one until it is answered.
    <Overlay kind="pendingRounds" label="Round Started In Kestrin+">
      <View style={[styles.card, { padding: normalize(20), gap: normalize(18) }]}>
        <View role="heading" accessible aria-label="Round Started In Kestrin+" style={styles.heading}>
          <HeadingLine text="Round Started In" />
          <HeadingLine text="Kestrin+" />
        </View>
        <Text style={[styles.text, { fontSize: normalize(14), lineHeight: normalize(20) }]}>
          {'Would you like to sync your round \nwith the mobile app?'}
        </Text>
        <View style={[styles.course, { paddingVertical: normalize(10) }]}>
          <Text style={[styles.text, { fontSize: normalize(13) }]}>
            {`${courseName || 'No Course Name'} | ${courseName === undefined ? 0 : data?.holeNumber} Holes`}
          </Text>
        </View>
        <View style={styles.answers}>
          <OverlayButton name="no" look="dark" onPress={() => callback(false)} />
          {activeRoundModalButtonStatus ? (
            <OverlayButton name="yes" look="blue" onPress={accept} />
          ) : (
            <OverlayButton name="Loading..." look="blue" />
          )}
        </View>
      </View>
    </Overlay>
  );
}

/** The name of the course with a device's course number; undefined until it is known. */
function useCourseName(courseNumber: number | undefined): string | undefined {
  const [name, setName] = useState<string>();
  useEffect(() => {
    if (!courseNumber) return;
    let isOpen = true;
    getCourseInfo(courseNumber).then((course) => isOpen && setName(course?.courseName));
    return () => {
      isOpen = false;
    };
  }, [courseNumber]);
  return name;
}

function HeadingLine({ text }: { text: string }) {
  return (
    <TextStroke stroke={0.4} color={Colors.white}>
      <Text numberOfLines={1} adjustsFontSizeToFit style={[styles.headingLine, { fontSize: normalize(24) }]}>
        {text}
      </Text>
    </TextStroke>
  );
}

const styles = StyleSheet.create({
  card: {
    width: '90%',
    maxWidth: 480,
    borderWidth: 1,
    borderColor: Colors.white,
    borderRadius: 18,
    backgroundColor: Colors.black,
  },
  heading: { alignItems: 'center' },
  headingLine: {
    color: Colors.white,
    fontFamily: Fonts.RobotoBlackItalic,
    textAlign: 'center',
    textTransform: 'uppercase',
  },
  text: { color: Colors.white, fontFamily: Fonts.RobotoRegular, textAlign: 'center' },
  course: { borderTopWidth: 1, borderBottomWidth: 1, borderColor: Colors.lDark },
  answers: { flexDirection: 'row', gap: 12 },
});
