import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { wasAnswered } from '@/api/answers';
import { whenConnected } from '@/core/connectionrequest';
import type { EndedRound } from '@/device';
import { useTranslate } from '@/i18n/Localization';
import { systemAlert } from '@/native/systemAlert';
import { isMissing, newAnswers, withOption, withText } from '@/screens/home/prompts/surveyAnswers';
import { ask } from '@/store/appStore';
import { useAppSelector } from '@/store/hooks';
import type { SurveyAnswers, SurveyQuestion } from '@/store/master/records';
import { masterActions } from '@/store/master/slice';
import { useProfileSave } from '@/store/profile/useProfileField';
import { useIsRunning, useStatus } from '@/store/requestHooks';
import {
  ButtonRow,
  CheckBox,
  Fonts,
  LongTextField,
  MainButton,
  normalize,
  OptionButtons,
  OtherButton,
  PageText,
  SectionLoader,
  SmallDialog,
  useBusyPress,
} from '@/ui';

type SurveyModalPopupProps = {
  modalVisible: boolean;
  /** "yes" where the server offers surveys at all … */
  hasSurvryPermission: string;
  /** … and whether this golfer wants them. */
  hasSurveyIndividualPermission: boolean;
  /** The round just ended. */
  data: EndedRound | null;
  /** The popup is done: it closes, and the round's statistics open. */
  crossmodal: () => void;
  /** The golfer has just asked for reports: this round's is to be sent too. */
  afterUpdateProfile: () => void;
};

/** Asks about the course after a round, and offers the report by e-mail. */
export function SurveyModalPopup({
  modalVisible,
  hasSurvryPermission,
  hasSurveyIndividualPermission,
  ...rest
}: SurveyModalPopupProps) {
  const questions = useSurvey();
  const isSurvey = hasSurvryPermission === 'yes' && hasSurveyIndividualPermission && questions.length > 0;
  const translate = useTranslate();
  const stays = () => undefined;
  return (
    <SmallDialog
      visible={modalVisible}
      onClose={stays}
      isClosedByTap={false}
      isClosedByBack={false}
      title={isSurvey ? translate('How was the course?') : undefined}
    >
      {isSurvey ? <Survey questions={questions} {...rest} /> : <ReportOffer {...rest} />}
    </SmallDialog>
  );
}

/** The questions for the course just played; none where the server wants no survey shown. */
function useSurvey(): readonly SurveyQuestion[] {
  const [questions, setQuestions] = useState<readonly SurveyQuestion[]>([]);
  useStatus('SurveyModalPopup', 'MasterReducer', (status, { feedbackQuestions, show_survey_popup }) => {
    if (status === 'Master/feedbackQuestionsSuccess') setQuestions((show_survey_popup && feedbackQuestions) || []);
    if (status === 'Master/feedbackQuestionFailure') setQuestions([]);
  });
  return questions;
}

type EndProps = Pick<SurveyModalPopupProps, 'data' | 'crossmodal' | 'afterUpdateProfile'>;

/** Saves that the golfer wants reports; the page goes on whatever became of it. */
function useOptIn({ crossmodal, afterUpdateProfile }: EndProps) {
  const { busy, save } = useProfileSave({ quiet: true });
  return {
    busy,
    async optIn() {
      if (await save({ 'customize_settings.post_round_email': true })) afterUpdateProfile();
      crossmodal();
    },
  };
}

function ReportOffer(props: EndProps) {
  const translate = useTranslate();
  const { busy, optIn } = useOptIn(props);
  return (
    <>
      <PageText>{translate('see how your game stacks')}</PageText>
      <ButtonRow>
        <OtherButton name={translate('not now_up')} onPress={props.crossmodal} />
        <MainButton name={translate('Send To Me')} busy={busy} onPress={() => whenConnected(optIn)} />
      </ButtonRow>
    </>
  );
}

function Survey({ questions, ...props }: EndProps & { questions: readonly SurveyQuestion[] }) {
  const { data, crossmodal } = props;
  const translate = useTranslate();
  const isLoading = useIsRunning(masterActions, 'feedbackQuestion');
  const [answers, setAnswers] = useState(() => newAnswers(questions));
  useEffect(() => setAnswers(newAnswers(questions)), [questions]);
  const [wantsReport, setWantsReport] = useState(true);
  const { optIn } = useOptIn(props);
  const offersReport = useOffersReport();
  const change = (changed: SurveyAnswers['surveyFeedback'][number]) =>
    setAnswers((now) => now.map((answer) => (answer._id === changed._id ? changed : answer)));

  /** With the report asked for, the page goes on once that is saved. */
  const finish = () => (offersReport && wantsReport ? optIn() : crossmodal());

  function submit() {
    if (answers.some(isMissing)) {
      systemAlert.show(translate('Please answer all the survey questions!'), '');
      return;
    }
    return whenConnected(async () => {
      const { failure } = await ask(
        masterActions.feedbackSubmitRequest({
          golfCourseId: data?.course_id ?? '',
          course_name: data?.course_name ?? '',
          roundTime: data?.round_time ?? 0,
          totalScore: data?.total_score ?? 0,
          surveyFeedback: answers,
        }),
      );
      // Without an answer the golfer can try again, or go on without the survey.
      if (failure === undefined || wasAnswered(failure)) await finish();
    });
  }

  return (
    <>
      <PageText>{translate("We're on a mission to help golfers everywhere")}</PageText>
      {questions.map((question, index) => {
        const answer = answers[index];
        return answer && <Question key={question._id} question={question} answer={answer} onChange={change} />;
      })}
      {offersReport && (
        <CheckBox checked={wantsReport} onChange={setWantsReport} label={translate('see how your game stacks')} />
      )}
      <MainButton name={translate('submit')} {...useBusyPress(submit)} />
      {/* The way out without a connection, too: nothing else closes the questions. */}
      <OtherButton name={translate('didnt play')} {...useBusyPress(finish)} />
      {isLoading && <SectionLoader top={0} />}
    </>
  );
}

/** Only to golfers who declined the report before. */
function useOffersReport(): boolean {
  const profile = useAppSelector((state) => state.ProfileReducer.profileDetails?.data);
  const settings = profile?.customize_settings as { post_round_email?: boolean | null } | undefined;
  return profile?.controls?.post_round_email_analytics === 'yes' && settings?.post_round_email === false;
}

/** Of three options beside each other, one with so many letters would be too small to read. */
const LONG = 10;

type Answer = SurveyAnswers['surveyFeedback'][number];
type QuestionProps = { question: SurveyQuestion; answer: Answer; onChange: (answer: Answer) => void };

function Question({ question: { question, answer_type, answer: options = [] }, answer, onChange }: QuestionProps) {
  const chosen = Object.keys(answer.answer).filter((option) => answer.answer[option]);
  return (
    <View style={{ width: '100%', gap: normalize(8) }}>
      <PageText style={{ fontFamily: Fonts.RobotoBold, textAlign: 'left' }}>{question}</PageText>
      {answer_type === 'textbox' ? (
        <LongTextField
          value={answer.text_answer}
          onChangeText={(text) => onChange(withText(answer, text))}
          placeholder="Enter here..."
        />
      ) : (
        <OptionButtons
          label={question}
          options={options.map(({ option }) => ({ value: option, label: option }))}
          chosen={answer_type === 'multi' ? chosen : chosen[0]}
          onChoose={(option) =>
            onChange(withOption(answer, option, options.find((each) => each.option === option)?.value))
          }
          columns={options.some(({ option }) => option.length >= LONG) ? 2 : 3}
        />
      )}
    </View>
  );
}
