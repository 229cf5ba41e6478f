/*
 * Shows a text field under the category's title and sends what was written together with the
 * reporter's name and address. The request goes through the store: its status makes the page busy,
 * and its success, heard by useStatus, tells the answer and rebuilds the navigation.
 */
import { CommonActions, type ParamListBase, useNavigation, useRoute } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import { useState } from 'react';
import { useTranslate } from '@/i18n/Localization';
import { useAppDispatch, useAppSelector, useStatus } from '@/store/hooks';
import { masterActions } from '@/store/master/slice';
import { Fields, LongTextField } from '@/ui/Fields';
import { submit, tellAnswer } from '@/ui/forms';
import { Header } from '@/ui/Header';
import { Page } from '@/ui/Page';
import { MainButton, PageTitle } from '@/ui/PageParts';

type Parameters = {
  /** The category's. */
  id: string;
  title: string;
  /** The route to go on to. */
  sender: string;
  /**
   * All of it is spread into the request after problemId and problem, so a field added here is
   * sent too, and one of those two names would replace the value.
   */
  userData: { first_name: string; last_name: string; email: string };
};

/** Takes a golfer's words about a problem and sends them, where nobody is signed in. */
export function ProblemForm() {
  const navigation = useNavigation<NativeStackNavigationProp<ParamListBase>>();
  // The cast checks nothing at run time. The page before adds id and title; sender and userData
  // have to be among the parameters with which that page was opened.
  const { id, title, sender, userData } = useRoute().params as Parameters;
  const dispatch = useAppDispatch();
  const translate = useTranslate();
  const [problem, setProblem] = useState('');
  const busy = useAppSelector((state) => state.MasterReducer.status === 'Master/reportProblemRequest');

  // Other statuses of the same reducer arrive here as well, so everything but the success of this
  // report is passed over.
  useStatus('ProblemForm', 'MasterReducer', (status, { reportProblem }) => {
    if (status !== 'Master/reportProblemSuccess') return;
    tellAnswer(reportProblem, 'problem reported successfully');
    // The way back from there leads to the welcome pages, not to the report that has been sent.
    navigation.dispatch(CommonActions.reset({ index: 1, routes: [{ name: 'WelcomeScreen' }, { name: sender }] }));
  });

  function reportProblem() {
    // Trimming serves the test alone: a text of blanks gives the complaint, while any other is
    // sent as it was typed, with its outer blanks.
    return submit(problem.trim() ? undefined : 'please write your problem', () =>
      dispatch(masterActions.reportProblemRequest({ problemId: id, problem, ...userData })),
    );
  }

  return (
    <Page isDark busy={busy} header={<Header isDark />}>
      <PageTitle second={title} />
      <Fields>
        <LongTextField
          value={problem}
          onChangeText={setProblem}
          placeholder={translate('write your problem')}
          maxLength={500}
        />
      </Fields>
      <MainButton name={translate('submit')} onPress={reportProblem} />
    </Page>
  );
}
