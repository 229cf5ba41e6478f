/*
 * Draws summary cards for the golfer's goals, home course and handicap from the profile in the
 * store. The goals and handicap cards open the editor at their own section; the course card just
 * shows its course. Since they read the store, the cards follow a change to the profile without
 * being told.
 */
import { useNavigation } from '@/core/navigation';
import { averageScore, getCourse, getCourseName, isHandicapLinked } from '@/core/Utils';
import { useTranslate } from '@/i18n/Localization';
import { goalQuestions } from '@/screens/profile/questions/goalQuestions';
import { useAppSelector } from '@/store/hooks';
import { useCourseName } from '@/store/profile/currentCourse';
import { Card, Figure, Fonts, Icons, normalize, PageText } from '@/ui';

/** What the golfer wants to reach, and the way to change it. */
export function GoalsCard() {
  const translate = useTranslate();
  const navigation = useNavigation();
  const stored = useAppSelector((state) => state.ProfileReducer.profileDetails?.data?.set_goals);
  const given = (stored ?? {}) as Record<string, string | null | undefined>;
  // An unanswered question gives an empty array, which `flatMap` drops. A stored `Breaking 90`
  // finds its answer and becomes the translated phrase followed by 90; an answer without a score
  // loses the trailing space. A value that is in no list is shown as it was stored.
  const goals = goalQuestions.flatMap(({ field, answers }) => {
    const value = given[field];
    if (!value) return [];
    const answer = answers.find((one) => one.value === value);
    return `• ${answer ? `${translate(answer.phrase)} ${answer.score ?? ''}`.trim() : value}`;
  });
  // With no goals the title turns into the invitation to set them, and the card has no lines below
  // it.
  const title = translate(goals.length ? 'my goals' : 'set your goals');
  return (
    <Card
      title={title}
      label={[title, ...goals].join(', ')}
      onPress={() => navigation.navigate('EditExperience', { section: 'My_goal' })}
    >
      {goals.map((goal) => (
        <PageText key={goal} style={{ textAlign: 'left' }}>
          {goal}
        </PageText>
      ))}
    </Card>
  );
}

export function HomeCourseCard() {
  const translate = useTranslate();
  const profile = useAppSelector((state) => state.ProfileReducer.profileDetails?.data);
  const name = useCourseName(getCourse(profile));
  // The second part of the name; the line for it is left out when this is empty.
  const rest = getCourseName(name, false);
  return (
    <Card title={translate('home course')} picture={Icons.course}>
      <PageText
        numberOfLines={3}
        style={{ fontFamily: Fonts.RobotoBold, fontSize: normalize(15), lineHeight: normalize(20), textAlign: 'left' }}
      >
        {getCourseName(name, true).toUpperCase()}
      </PageText>
      {Boolean(rest) && <PageText style={{ textAlign: 'left' }}>{rest}</PageText>}
    </Card>
  );
}

const OFFER = 'Add USGA®';

/** The handicap index while the handicap service tells it, else the average score; and the way to change it. */
export function HandicapCard() {
  const translate = useTranslate();
  const navigation = useNavigation();
  const profile = useAppSelector((state) => state.ProfileReducer.profileDetails?.data);
  const isLinked = isHandicapLinked(profile);
  // The offer needs both: no linked handicap, and a profile whose controls say exactly `yes`.
  // While the profile is missing, it isn't shown.
  const canLink = !isLinked && profile?.controls?.usga_settings === 'yes';
  const title = isLinked ? `${translate('handicap index')}®` : translate('Average Score');
  // A linked golfer without a `handicap_display` gets an empty figure, not the average score, so
  // the figure always matches the title.
  const figure = isLinked ? String(profile?.handicap_display ?? '') : averageScore(profile?.handicap);
  return (
    <Card
      title={title}
      picture={Icons.handicap}
      label={`${title}, ${figure}`}
      onPress={() => navigation.navigate('EditExperience', { section: 'handicap' })}
    >
      <Figure figure={figure} size={28} />
      {canLink && <PageText style={{ fontFamily: Fonts.RobotoBold, textAlign: 'left' }}>{OFFER}</PageText>}
    </Card>
  );
}
