/*
 * Collects the details of a problem in the category given by the route and sends them as a report.
 * The category decides what is asked: up to two lists, the second hanging on the first, a course
 * name where it is about a course, and a text. Each render gathers these into a draft, which
 * sendReport has checked and turned into the request. A golfer whose profile lacks an e-mail
 * address is asked for it first.
 */
import { useState } from 'react';
import { useNavigation, useRoute } from '@/core/navigation';
import { useTranslate } from '@/i18n/Localization';
import { EmailDialog } from '@/screens/settings/help/EmailDialog';
import { categoryKind, choicesOf, complaintAboutReport, partsOf, reportOf } from '@/screens/settings/help/report';
import { useAppSelector } from '@/store/hooks';
import type { ProblemEntry } from '@/store/master/records';
import { masterActions } from '@/store/master/slice';
import { useCourseAtAnyDistance } from '@/store/profile/currentCourse';
import { useRequest } from '@/store/requestHooks';
import {
  Fields,
  Header,
  LongTextField,
  MainButton,
  Page,
  PageTitle,
  SelectField,
  submit,
  TextField,
  tellAnswer,
} from '@/ui';

/** The second step of a problem report: what exactly is wrong, in the golfer's words. */
export function ProblemForm() {
  const navigation = useNavigation();
  // The defaults let the page draw even without parameters.
  const { id = '', title = '', slug, isGuest, sender, userData } = useRoute<'ProblemForm'>().params ?? {};
  const translate = useTranslate();
  const problems = useAppSelector((state) => state.MasterReducer.problemList?.data);
  const profile = useAppSelector((state) => state.ProfileReducer.profileDetails?.data);
  const course = useCourseAtAnyDistance();
  const report = useRequest(masterActions, 'reportProblem', {
    form: id,
    // In the reset, index 1 puts the sender's page on top with WelcomeScreen beneath it; in other
    // cases the golfer goes back one page.
    success({ reportProblem }) {
      tellAnswer(reportProblem, 'problem reported successfully');
      // The way back from there leads to the welcome pages, not to the report that has been sent.
      if (isGuest && sender) navigation.reset({ index: 1, routes: [{ name: 'WelcomeScreen' }, { name: sender }] });
      else navigation.goBack();
    },
  });
  // What is left of an unsent report fills the fields. The states below read it on the first
  // render alone, so it can't overwrite later typing.
  const { unsaved } = report;
  const [choices, setChoices] = useState(() => choicesOf(unsaved, id, problems));
  // A course name that was emptied in the unsent report stays empty: ?? moves on to the current
  // course only for a missing value.
  const [courseName, setCourseName] = useState(unsaved?.courseName ?? course?.courseName ?? '');
  const [problem, setProblem] = useState(unsaved?.problem ?? '');
  const [needsEmail, setNeedsEmail] = useState(false);
  // Holds one id for each list. A choice in the first list replaces the whole array, which clears
  // the second, whose entries belonged to the earlier choice.
  const [first, second] = choices;

  const { ofDevice, ofCourse } = categoryKind(slug);
  const firstList = partsOf(id, problems);
  // Empty until something is chosen in the first list, and also if that choice has no parts; the
  // second field is then left out.
  const secondList = first === undefined ? [] : partsOf(first, problems);
  const draft = {
    category: { id, slug },
    first: { list: firstList, chosen: first },
    second: { list: secondList, chosen: second },
    courseName,
    problem,
  };

  function sendReport() {
    // Without a loaded profile the report goes ahead. The dialog saves the address and closes, but
    // sends no report: that takes another press of the button.
    if (profile && !profile.email) {
      setNeedsEmail(true);
      return;
    }
    // A guest's data is spread last, so it wins over fields of the same name in the report. For
    // others the spread adds nothing.
    return submit(complaintAboutReport(draft), () => report.send({ ...reportOf(draft), ...(isGuest && userData) }));
  }

  return (
    <Page
      isDark={isGuest}
      busy={report.busy}
      header={<Header />}
      foot={<MainButton name={translate('submit')} onPress={sendReport} />}
    >
      <PageTitle second={title} />
      {firstList.length > 0 && (
        <SelectField
          label={title}
          placeholder={translate(ofDevice ? 'please select device' : 'please select problem type')}
          choices={firstList.map(choiceOf)}
          chosen={first}
          onChoose={(chosen) => setChoices([chosen])}
        />
      )}
      {secondList.length > 0 && (
        <SelectField
          label={firstList.find(({ _id }) => _id === first)?.problem_name ?? ''}
          placeholder={translate('please select problem type')}
          choices={secondList.map(choiceOf)}
          chosen={second}
          onChoose={(chosen) => setChoices([first, chosen])}
        />
      )}
      <Fields>
        {ofCourse && (
          <TextField
            value={courseName}
            onChangeText={setCourseName}
            placeholder={translate('Course Name')}
            maxLength={100}
          />
        )}
        <LongTextField
          value={problem}
          onChangeText={setProblem}
          placeholder={translate('write your problem')}
          maxLength={500}
        />
      </Fields>
      <EmailDialog
        visible={needsEmail}
        onClose={() => setNeedsEmail(false)}
        title={translate('email please').toUpperCase()}
        text={translate('We need your email to submit any problem.')}
        buttonName={translate('submit')}
      />
    </Page>
  );
}

/**
 * The id becomes the value, so the choices hold ids, by which partsOf finds the next list.
 */
const choiceOf = ({ _id: value, problem_name: label }: ProblemEntry) => ({ value, label });
