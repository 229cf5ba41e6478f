import { useState } from 'react';
import { useNavigation, useRoute } from '@/core/navigation';
import { useTranslate } from '@/i18n/Localization';
import { masterActions } from '@/store/master/slice';
import { useRequest } from '@/store/requestHooks';
import { Fields, LongTextField } from '@/ui/Fields';
import { submit, tellAnswer } from '@/ui/forms';
import { Header } from '@/ui/Header';
import { Page } from '@/ui/Page';
import { MainButton } from '@/ui/PageParts';
import { PageTitle } from '@/ui/PageTitle';

/** Takes a golfer's words about a problem and sends them, where nobody is signed in. */
export function ProblemForm() {
  const navigation = useNavigation();
  const { id, title, sender, userData } = useRoute<'ProblemForm'>().params;
  const translate = useTranslate();
  const [problem, setProblem] = useState('');
  const report = useRequest(masterActions, 'reportProblem', {
    success({ reportProblem }) {
      tellAnswer(reportProblem, 'problem reported successfully');
      // The way back from there leads to the welcome pages, not to the report that has been sent.
      if (sender) navigation.reset({ index: 1, routes: [{ name: 'WelcomeScreen' }, { name: sender }] });
      else navigation.goBack();
    },
  });

  function sendReport() {
    return submit(problem.trim() ? undefined : 'please write your problem', () =>
      report.send({ problemId: id, problem, ...userData }),
    );
  }

  return (
    <Page isDark busy={report.busy} header={<Header />}>
      <PageTitle second={title} />
      <Fields>
        <LongTextField
          value={problem}
          onChangeText={setProblem}
          placeholder={translate('write your problem')}
          maxLength={500}
        />
      </Fields>
      <MainButton name={translate('submit')} onPress={sendReport} />
    </Page>
  );
}
