import { CommonActions, type ParamListBase, useNavigation, useRoute } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useTranslate } from '@/i18n/Localization';
import { AccountPage } from '@/screens/account/AccountPage';
import { MainButton, PageTitle } from '@/screens/account/AccountParts';
import { useFieldLook } from '@/screens/account/Fields';
import { submit, tellAnswer } from '@/screens/account/forms';
import { useAppDispatch, useAppSelector, useStatus } from '@/store/hooks';
import { masterActions } from '@/store/master/slice';
import { Fonts } from '@/ui/Fonts';
import { Header } from '@/ui/Header';
import { normalize } from '@/ui/normalize';
import { TextInput } from '@/ui/TextInput';

type Parameters = {
  /** The category's. */
  id: string;
  title: string;
  /** The route to go on to. */
  sender: string;
  userData: { first_name: string; last_name: string; email: string };
};

/** Takes a golfer's words about a problem and sends them, where nobody is signed in. */
export function ProblemForm() {
  const navigation = useNavigation<NativeStackNavigationProp<ParamListBase>>();
  const { id, title, sender, userData } = useRoute().params as Parameters;
  const dispatch = useAppDispatch();
  const translate = useTranslate();
  const { textColor, ...field } = useFieldLook();
  const [problem, setProblem] = useState('');
  const busy = useAppSelector((state) => state.MasterReducer.status === 'Master/reportProblemRequest');

  useStatus('ProblemForm', 'MasterReducer', (status, { reportProblem }) => {
    if (status !== 'Master/reportProblemSuccess') return;
    tellAnswer(reportProblem, 'problem reported successfully');
    // The way back from there leads to the welcome pages, not to the report that has been sent.
    navigation.dispatch(CommonActions.reset({ index: 1, routes: [{ name: 'WelcomeScreen' }, { name: sender }] }));
  });

  function reportProblem() {
    return submit(problem.trim() ? undefined : 'please write your problem', () =>
      dispatch(masterActions.reportProblemRequest({ problemId: id, problem, ...userData })),
    );
  }

  const text = { fontFamily: Fonts.RobotoRegular, fontSize: normalize(13), lineHeight: normalize(19) };
  return (
    <AccountPage busy={busy} header={<Header isDark />}>
      <PageTitle second={title} />
      <TextInput
        value={problem}
        onChangeText={setProblem}
        placeholder={translate('write your problem')}
        placeholderTextColor={field.placeholderTextColor}
        aria-label={translate('write your problem')}
        maxLength={500}
        multiline
        style={[
          styles.problem,
          text,
          {
            color: textColor,
            borderWidth: field.borderWidth,
            borderColor: field.borderColor,
            borderRadius: normalize(16),
            padding: normalize(14),
            height: normalize(150),
          },
        ]}
      />
      <MainButton name={translate('submit')} onPress={reportProblem} />
    </AccountPage>
  );
}

const styles = StyleSheet.create({
  problem: { width: '100%', textAlignVertical: 'top', outlineStyle: 'solid', outlineWidth: 0 },
});
