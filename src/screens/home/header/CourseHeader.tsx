/*
 * Chooses between two heads for the home. While a round is paused or ending, a plain banner shows
 * a box with the way to resume or end it; otherwise the course banner offers to start a round or
 * to search for another course. Both carry the same control row, and every action is handed up to
 * the parent through the props.
 */
import { StyleSheet, View } from 'react-native';
import { useIsRoundEnding } from '@/device';
import { useTranslate } from '@/i18n/Localization';
import { ControlRow } from '@/screens/home/header/ControlRow';
import type { HeaderProps } from '@/screens/home/header/HeaderProps';
import { EndingRound } from '@/screens/home/round/EndingRound';
import { useAppSelector } from '@/store/hooks';
import {
  Banner,
  Colors,
  CourseBanner,
  coursePicture,
  Fonts,
  hexToRgbA,
  Icons,
  MainButton,
  normalize,
  OtherButton,
  PageText,
  SearchCourseButton,
  Text,
} from '@/ui';

/**
 * Searching is an addition to the shared props because the parent opens the list of courses, which
 * lies outside this header.
 */
type CourseHeaderProps = HeaderProps & {
  /** Opens the list of courses. */
  onSearch: () => void;
};

/** The head of the home: the paused round, or the course to play and the way to others. */
export function CourseHeader({ course, distance, paused, onSearch, onStart, ...rest }: CourseHeaderProps) {
  const translate = useTranslate();
  const look = useAppSelector((state) => state.ProfileReducer.profileDetails?.data?.personalize_experince);
  // Built once before the branch, so that the menu and the bell are there in either head.
  const header = <ControlRow newNotifications={rest.newNotifications} onMenu={rest.onMenu} />;
  const isEnding = useIsRoundEnding();
  // A paused round goes before an ending one: if both hold, the golfer sees the buttons for the
  // paused round. EndingRound shows only when there is no paused round.
  if (isEnding || paused) {
    return (
      <Banner picture={coursePicture(course?.id_course, look)} header={header}>
        <View style={[styles.block, styles.box, { gap: normalize(12), padding: normalize(16) }]}>
          {paused ? <PausedRound paused={paused} onResume={rest.onResume} onEnd={rest.onEnd} /> : <EndingRound />}
        </View>
      </Banner>
    );
  }
  // Used as the search button's placeholder. That button opens the list as soon as it gets focus,
  // so nothing is typed here.
  const caption = translate('city zip or course name');
  return (
    <CourseBanner course={course} distance={distance} header={header}>
      <View style={[styles.block, { gap: normalize(12), marginTop: normalize(8) }]}>
        <MainButton
          name={translate('start round')}
          backgroundColor={Colors.white}
          color={Colors.black}
          onPress={onStart}
        />
        <View style={styles.line} />
        <PageText style={styles.caption}>{translate('search nearby courses')}</PageText>
        <SearchCourseButton
          onFocus={onSearch}
          placeholder={caption}
          Icon={Icons.newSearch}
          iconColor={hexToRgbA(Colors.white, 0.7)}
          width="100%"
          height={normalize(42)}
          borderRadius={normalize(21)}
          borderWidth={1}
          borderColor={hexToRgbA(Colors.white, 0.4)}
          fontSize={normalize(11)}
        />
      </View>
    </CourseBanner>
  );
}

/**
 * The parent has already ruled out null, so the round is required here and its fields can be read
 * without a check.
 */
type PausedRoundProps = Pick<HeaderProps, 'onResume' | 'onEnd'> & { paused: NonNullable<HeaderProps['paused']> };

function PausedRound({ paused, onResume, onEnd }: PausedRoundProps) {
  const translate = useTranslate();
  // A round without a team_id is played alone; this decides the title and the name of the resume
  // button.
  const isAlone = !paused.team_id;
  const title = translate(isAlone ? 'Round In Progress' : 'Game In Progress');
  // Only the creator of a team's game is offered "end game". Another player of that game reads
  // "Game In Progress" but gets "end round", and a golfer alone gets "end round" whatever
  // is_creator says.
  const end = translate(!isAlone && paused.is_creator ? 'end game' : 'end round');
  return (
    <>
      <Text role="heading" style={[styles.title, { fontSize: normalize(24), lineHeight: normalize(28) }]}>
        {`${title}...`}
      </Text>
      <MainButton name={translate(isAlone ? 'Resume Round' : 'Resume Game')} onPress={onResume} />
      <OtherButton name={end} onPress={onEnd} />
    </>
  );
}

/**
 * The half-transparent black of the box keeps white text readable over the course's picture.
 */
const styles = StyleSheet.create({
  block: { width: '100%' },
  line: { height: 1, backgroundColor: '#fff4' },
  caption: { fontFamily: Fonts.RobotoBold, letterSpacing: 1 },
  box: { backgroundColor: '#0009', borderRadius: 20 },
  title: { color: Colors.white, fontFamily: Fonts.RobotoBlackItalic, textAlign: 'center', textTransform: 'uppercase' },
});
