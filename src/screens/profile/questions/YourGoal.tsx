/*
 * Shows the goal questions as pages of a pager and records the chosen answers under paths that
 * begin with `set_goals.`. With `isProfile` a choice goes straight to its own profile field;
 * without it, choices gather in component state and leave in one save on submit. Both ways draw
 * the same radio rows and differ in where the chosen value comes from and where a new one goes.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppConfig } from '@/core/AppConfig';
import { LocalStorageService } from '@/core/LocalStorageService';
import { showErrorAlert } from '@/core/ToastMessage';
import { useTranslate } from '@/i18n/Localization';
import { type GoalQuestion, goalQuestions } from '@/screens/profile/questions/goalQuestions';
import { useProfileField, useProfileSave } from '@/store/profile/useProfileField';
import { ButtonRow, Card, CardTitle, MainButton, normalize, OtherButton, Pager, PageTitle, RadioRows } from '@/ui';

type YourGoalProps = {
  /** Part of the profile, where each answer is saved at once. Else the home asks, and they are saved together. */
  isProfile?: boolean;
  /** Called once the home is to ask no more. */
  closeButton?: () => void;
};

/** Asks for the golfer's goals, in two questions. */
export function YourGoal({ isProfile = false, closeButton }: YourGoalProps) {
  return isProfile ? <SavedAtOnce /> : <AskedOnce onClose={closeButton} />;
}

/** A step of the questionnaire. */
export function WhatsaboutGoal() {
  const translate = useTranslate();
  return (
    <>
      <PageTitle first={translate('Set your')} second={translate('goals')} />
      <YourGoal isProfile />
    </>
  );
}

/** An item of the profile's editor. */
export function ProfileGoalQuesttion() {
  const translate = useTranslate();
  return (
    <Card title={translate('set your goals')}>
      <YourGoal isProfile />
    </Card>
  );
}

function SavedAtOnce() {
  const translate = useTranslate();
  // Either 0 or 1. The button below flips it with `1 - page`, from 0 to 1 as "next" and from 1 to
  // 0 as "previous", which relies on `goalQuestions` having exactly two entries.
  const [page, setPage] = useState(0);
  return (
    <View style={[styles.whole, { gap: normalize(12) }]}>
      <Pager
        pages={goalQuestions}
        renderPage={(question) => <SavedQuestion {...question} />}
        page={page}
        onPage={setPage}
        hasDots
      />
      <OtherButton name={translate(page === 0 ? 'next' : 'previous')} onPress={() => setPage(1 - page)} />
    </View>
  );
}

/**
 * A component of its own because `useProfileField` is a hook: called straight from `renderPage`,
 * the order of hooks would depend on which pages the pager draws.
 */
function SavedQuestion(question: GoalQuestion) {
  const { value, save } = useProfileField<string>(`set_goals.${question.field}`, { quiet: true });
  return <Question {...question} chosen={value} onChoose={save} />;
}

function AskedOnce({ onClose }: { onClose?: () => void }) {
  const translate = useTranslate();
  const [page, setPage] = useState(0);
  // Keyed by the full path, such as `set_goals.goal_with_game`, so that it can be passed to `save`
  // as it is. A question without an answer has no key here.
  const [given, setGiven] = useState<Readonly<Record<string, string>>>({});
  const { busy, save } = useProfileSave({ quiet: true });
  const isLast = page === goalQuestions.length - 1;

  // Runs for the close button as well as after a successful save. The storage write isn't awaited,
  // so `onClose` is called at once even if the write fails later.
  function _closeButton() {
    // The home doesn't ask again; where this can't be kept, it does.
    LocalStorageService.setItem(AppConfig.SETUP_GOAL_GIVEN, new Date().toISOString()).catch(() => undefined);
    onClose?.();
  }

  // One answer is enough, from either question. If the save doesn't succeed, the question stays
  // open with `given` untouched, so the golfer can submit again.
  async function handleSubmit() {
    if (Object.keys(given).length === 0) showErrorAlert(translate('Please select atleast one goal'), true);
    else if (await save(given)) _closeButton();
  }

  return (
    <View style={[styles.whole, { gap: normalize(12) }]}>
      <Pager
        pages={goalQuestions}
        renderPage={(question) => {
          const name = `set_goals.${question.field}`;
          return (
            <Question
              {...question}
              chosen={given[name]}
              onChoose={(answer) => setGiven((others) => ({ ...others, [name]: answer }))}
            />
          );
        }}
        page={page}
        onPage={setPage}
        hasDots
      />
      <ButtonRow>
        <OtherButton name={translate('close')} onPress={_closeButton} />
        <MainButton
          name={translate(isLast ? 'submit' : 'next')}
          onPress={isLast ? handleSubmit : () => setPage(page + 1)}
          busy={busy}
        />
      </ButtonRow>
    </View>
  );
}

type QuestionProps = GoalQuestion & { chosen: string | null | undefined; onChoose: (answer: string) => void };

function Question({ question, answers, chosen, onChoose }: QuestionProps) {
  const translate = useTranslate();
  // The phrases carry no question mark, so it is added here; the same text names the radio group.
  const title = `${translate(question)}?`;
  return (
    <View style={{ gap: normalize(4) }}>
      <CardTitle title={title} />
      <RadioRows
        label={title}
        options={answers.map(({ value, phrase, score = '' }) => ({
          value,
          label: `${translate(phrase)} ${score}`.trim(),
        }))}
        chosen={chosen ?? undefined}
        onChoose={onChoose}
      />
    </View>
  );
}

const styles = StyleSheet.create({ whole: { width: '100%' } });
