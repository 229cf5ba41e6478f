/*
 * Lists the top categories of problems and leads from the one pressed to the form. The list is
 * requested when the page mounts and read from the store, so the rows follow whatever the store
 * holds. The reporter's details are not used here; they pass through from this page's parameters
 * to the next.
 */
import { useEffect } from 'react';
import { Image, Pressable, StyleSheet } from 'react-native';
import { whenConnected } from '@/core/connectionrequest';
import { useNavigation, useRoute } from '@/core/navigation';
import { useDataContext } from '@/device/useDataContext';
import { useTranslate } from '@/i18n/Localization';
import { useAppSelector } from '@/store/hooks';
import type { ProblemEntry } from '@/store/master/records';
import { masterActions } from '@/store/master/slice';
import { useRequest } from '@/store/requestHooks';
import { Fonts } from '@/ui/Fonts';
import { Header } from '@/ui/Header';
import { Icons } from '@/ui/Icons';
import { normalize } from '@/ui/normalize';
import { Page } from '@/ui/Page';
import { PageText } from '@/ui/PageParts';
import { PageTitle } from '@/ui/PageTitle';
import { useTheme } from '@/ui/theme';
import { hexToRgbA } from '@/ui/themeColors';

/** The first step of a problem report: what the problem is about. */
export function ProblemType() {
  const navigation = useNavigation();
  // ProblemForm relies on these for its sender and userData, so they have to be handed on whole.
  const reporter = useRoute<'ProblemType'>().params;
  const translate = useTranslate();
  const { getLan } = useDataContext();
  const problems = useAppSelector((state) => state.MasterReducer.problemList?.data);
  const { busy, send } = useRequest(masterActions, 'problemList');

  // The request is made through whenConnected and carries the language of the moment. It is
  // repeated if send or getLan becomes another function, so both need to keep their identity
  // between renders.
  useEffect(() => {
    whenConnected(() => send(getLan()));
  }, [send, getLan]);

  // Until the list is there, or if it is no array, there are no rows. The loose comparison is
  // meant for null and undefined alike: an entry with either as its parent is shown, while one
  // that has a parent's id is left out.
  const categories = Array.isArray(problems) ? problems.filter((problem) => problem.parent_problemId == null) : [];
  return (
    <Page isDark busy={busy} header={<Header />}>
      <PageTitle first={translate('what kind')} second={`${translate('of problem')}?`} />
      {categories.map((problem) => (
        <Category
          key={problem._id}
          problem={problem}
          onPress={() => {
            const { _id: id, problem_name: title, slug } = problem;
            // The reporter's parameters are spread last, so one called id, title or slug would win
            // over the category's.
            navigation.navigate('ProblemForm', { id, title, slug, ...reporter });
          }}
        />
      ))}
    </Page>
  );
}

function Category({ problem, onPress }: { problem: ProblemEntry; onPress: () => void }) {
  // The theme's text colour serves twice: at a quarter of its strength for the line below the row,
  // and in full as the tint of the arrow.
  const { text: color } = useTheme();
  const size = normalize(12);
  return (
    <Pressable
      role="button"
      aria-label={problem.problem_name}
      onPress={onPress}
      style={({ pressed }) => [
        styles.category,
        { minHeight: normalize(48), borderBottomColor: hexToRgbA(color, 0.25) },
        pressed && styles.pressed,
      ]}
    >
      <PageText style={[styles.name, { fontFamily: Fonts.RobotoMedium, fontSize: normalize(14) }]}>
        {problem.problem_name}
      </PageText>
      <Image source={Icons.next} resizeMode="contain" tintColor={color} style={{ width: size, height: size }} />
    </Pressable>
  );
}

/**
 * The name takes all the width that is left, which keeps the arrow at the right edge however short
 * the name is.
 */
const styles = StyleSheet.create({
  category: { width: '100%', flexDirection: 'row', alignItems: 'center', gap: 12, borderBottomWidth: 1 },
  name: { flex: 1, textAlign: 'left' },
  pressed: { opacity: 0.5 },
});
