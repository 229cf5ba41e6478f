import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { useNavigation } from '@/core/navigation';
import type { UserProfile } from '@/core/UserProfile';
import type { EndedRound } from '@/device';
import { changeNotifications } from '@/screens/home/notifications/changeNotifications';
import { friendsActions } from '@/store/friends/slice';
import { useAppStore } from '@/store/hooks';
import { masterActions } from '@/store/master/slice';
import { useRequest } from '@/store/requestHooks';

/** What comes next, after so many milliseconds and not before the home is in front. */
type Next = { step: 'popup' | 'statistics'; after: number };

const popup: Next = { step: 'popup', after: 500 };
const statistics: Next = { step: 'statistics', after: 0 };
/** The popup has to go first. */
const statisticsLater: Next = { step: 'statistics', after: 400 };

/** Leads from the end of a paused round to its statistics, with the survey or the offer of a report in between. */
export function usePostRound() {
  const navigation = useNavigation();
  const store = useAppStore();
  const [round, setRound] = useState<EndedRound | null>(null);
  const [next, setNext] = useState<Next | null>(null);
  const [isAsking, setIsAsking] = useState(false);

  const profile = () => store.getState().ProfileReducer.profileDetails?.data;

  const withoutSurvey = () => setNext(getsReport(profile()) ? statistics : popup);
  const questions = useRequest(masterActions, 'feedbackQuestion', {
    success({ feedbackQuestions, show_survey_popup }) {
      if (show_survey_popup && feedbackQuestions?.length) setNext(popup);
      else withoutSurvey();
    },
    failure: withoutSurvey,
  });

  function begin(ended: EndedRound): void {
    setRound(ended);
    if (hasSurvey(profile())) {
      questions.send({ lang: store.getState().ProfileReducer.defaultLanguage, courseId: ended.course_id });
    } else {
      setNext(wantsNoReport(profile()) && offersReport(profile()) ? popup : statistics);
    }
  }

  useFocusEffect(
    useCallback(() => {
      if (!next) return;
      const timer = setTimeout(() => {
        setNext(null);
        if (next.step === 'popup') setIsAsking(true);
        else if (round?.isGame) navigation.navigate('GameStats', { teamId: round.stat_id, direct: true });
        else if (round) navigation.navigate('SummaryStats', { rounndId: round.stat_id, direct: true });
      }, next.after);
      return () => clearTimeout(timer);
    }, [next, round, navigation]),
  );

  /** The popup is done. */
  function finish(): void {
    if (!isAsking) return;
    setIsAsking(false);
    setNext(statisticsLater);
  }

  /** Has the server send the report of this round. */
  const sendReport = useCallback(() => {
    if (round) changeNotifications(friendsActions.sentPostRoundEmailRequest({ round_id: round.round_id }));
  }, [round]);

  return { round, isAsking, begin, finish, sendReport };
}

type Profile = UserProfile | undefined;

/** What the golfer has chosen; null before the first answer to whether a report is wanted. */
export function customSettings(profile: Profile): { survey_popup?: boolean; post_round_email?: boolean | null } {
  return (profile?.customize_settings as object | undefined) ?? {};
}

export const offersReport = (profile: Profile) => profile?.controls?.post_round_email_analytics === 'yes';
const getsReport = (profile: Profile) => customSettings(profile).post_round_email === true;
const wantsNoReport = (profile: Profile) => customSettings(profile).post_round_email === false;

function hasSurvey(profile: Profile): boolean {
  return profile?.controls?.enable_post_round_survey === 'yes' && customSettings(profile).survey_popup === true;
}
