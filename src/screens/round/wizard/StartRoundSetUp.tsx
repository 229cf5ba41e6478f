/*
 * Gathers the holes, the tee and perhaps a second course, and joins them with the company from the
 * step before into the data of a round. Tees and the number of holes come from useTees, the rules
 * for what may be played from holes.ts. When the posting or the number of holes changes, the
 * choice is adapted during render. From next the way leads either to the game step or to opening
 * the round.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { whenConnected } from '@/core/connectionrequest';
import type { Course } from '@/core/defaultCourse';
import { useNavigation } from '@/core/navigation';
import { showErrorAlert } from '@/core/ToastMessage';
import { type CourseTee, hasGameStep, openNewRound } from '@/device';
import { useTranslate } from '@/i18n/Localization';
import { useTees } from '@/screens/round/courses/useTees';
import { HoleChoice } from '@/screens/round/wizard/HoleChoice';
import { complaintAboutRound, furtherChoice, holesFor, wholeCourse } from '@/screens/round/wizard/holes';
import { StepPage } from '@/screens/round/wizard/StepPage';
import type { RoundCompany, StepProps } from '@/screens/round/wizard/steps';
import { Card, PageText, PageTitle, TeeStrip } from '@/ui';

/** The holes and the tee from which they are played. The round then opens, unless there are games to pick before. */
export function StartRoundSetUp({
  players = [],
  guests = [],
  invitationCode = null,
  posting = null,
  ...step
}: StepProps & Partial<RoundCompany>) {
  const navigation = useNavigation();
  const translate = useTranslate();
  const { course, visibility, changeNavigation } = step;
  const { tees, holeCount, loading, lookAgain } = useTees(course?.id_course, visibility);
  // This may be a tee of an earlier list. The code below uses tee instead, which is undefined as
  // soon as the chosen object is no longer in tees, so that the golfer has to choose again.
  const [chosenTee, setChosenTee] = useState<CourseTee>();
  const [holes, setHoles] = useState(wholeCourse);
  const [secondCourse, setSecondCourse] = useState<Course | null>(null);
  // Without a posting this is 0, which holes.ts reads as a round that isn't posted.
  const posted = posting?.details.USGA_HOLE_COUNT ?? 0;
  const further = furtherChoice(posted, course?.layoutHoles);
  // A course that is asked for again has new ones.
  const tee = tees.find((each) => each === chosenTee);

  // The values for which the holes were last adapted. Setting state during render makes React
  // render again before the children do, and the comparison ends the loop. The former count has to
  // be passed on: from a course of 9 to one of 18, unposted, frontNine becomes wholeCourse, while
  // a choice made on 18 holes stays.
  const [known, setKnown] = useState({ posting, holeCount });
  if (known.posting !== posting || known.holeCount !== holeCount) {
    setKnown({ posting, holeCount });
    setHoles(holesFor(holes, posted, holeCount, known.holeCount));
  }
  // Nothing would show it, and nothing could drop it.
  if (secondCourse && further !== 'secondCourse') setSecondCourse(null);

  function chooseTee(chosen: CourseTee) {
    setChosenTee(chosen);
    // A tee with nine lengths or fewer, or with none, takes a nine-hole round from hole 10 back to
    // hole 1. A round of eighteen keeps its start.
    const coversAll = (chosen.ydsHole?.length ?? 0) > 9;
    if (holes.isNineHole && !coversAll) setHoles({ ...holes, firstHole: 1 });
  }

  async function next() {
    // The complaint already covers a missing course or tee; testing them again below narrows their
    // types for the rest of the function.
    const complaint = complaintAboutRound({ course, tee, secondCourse, layoutHoles: course?.layoutHoles, posted });
    if (complaint || !course || !tee) {
      showErrorAlert(complaint && translate(complaint));
      // Nothing was found to choose from; now it may be there.
      if (!tees.length) await whenConnected(lookAgain);
      return;
    }
    const { isNineHole } = holes;
    // A first hole counts just while its choice is on the page. With 9 posted on a layout of 9
    // there is no further choice, so the round starts at 1 whatever holes says.
    const firstHole = further === 'nines' ? holes.firstHole : 1;
    const round = { course, secondCourse, tee, tees, holeCount, isNineHole, firstHole };
    const data = { ...round, players, guests, invitationCode, posting };
    // Opening takes time, and the golfer may have left the page meanwhile. Hence the focus is
    // checked after the wait, and a round that didn't open leaves the golfer here.
    if (hasGameStep(data)) changeNavigation(2, { data });
    else if ((await openNewRound(data)) && navigation.isFocused()) navigation.popTo('Summary');
  }

  return (
    <StepPage
      step={step}
      title={[translate('playing how'), translate('many holes')]}
      secondCourse={secondCourse}
      onBack={() => changeNavigation(0)}
      onNext={next}
    >
      <Card>
        <HoleChoice
          {...{ holes, holeCount, further, secondCourse }}
          isPosted={posted > 0}
          onChange={setHoles}
          onSecondCourse={setSecondCourse}
        />
        {posted > holeCount && !secondCourse && (
          <PageText role="alert">
            {translate(
              posted === 9
                ? 'You are playing for 9 holes course. So, Please combine your another 9 holes course'
                : 'You are playing for 18 holes course. So, Please combine your another 9 holes course',
            )}
          </PageText>
        )}
      </Card>
      <Card>
        <View style={styles.title}>
          <PageTitle isLead size={20} first={translate('where are we')} second={translate('playing from')} />
        </View>
        <TeeStrip tees={tees} chosen={tee} onChoose={chooseTee} loading={loading} />
      </Card>
    </StepPage>
  );
}

const styles = StyleSheet.create({ title: { alignItems: 'center' } });
