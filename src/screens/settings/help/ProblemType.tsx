/*
 * Lists the top-level entries of the server's problem list; a press on one opens the form for it.
 * The id, title and slug of the entry travel as route params, together with whatever reporter this
 * screen itself was opened with, so a guest's name and address reach the form without going
 * through the store.
 */
import { StyleSheet, View } from 'react-native';
import { useNavigation, useRoute } from '@/core/navigation';
import { useTranslate } from '@/i18n/Localization';
import { partsOf } from '@/screens/settings/help/report';
import { useServerList } from '@/screens/useServerList';
import { useAppSelector } from '@/store/hooks';
import { masterActions } from '@/store/master/slice';
import { useRequest } from '@/store/requestHooks';
import { Empty, Header, Icons, ListRow, Page, PageTitle } from '@/ui';

/** The first step of a problem report: what the problem is about. */
export function ProblemType() {
  const navigation = useNavigation();
  // Undefined for a golfer who is signed in. Spreading undefined into the params below adds
  // nothing, so the form then gets the category alone.
  const reporter = useRoute<'ProblemType'>().params;
  const translate = useTranslate();
  const request = useRequest(masterActions, 'problemList');
  const list = useServerList(
    request,
    useAppSelector((state) => state.MasterReducer.problemList),
  );
  return (
    <Page isDark={reporter?.isGuest} busy={request.busy} header={<Header />}>
      <PageTitle first={translate('what kind')} second={`${translate('of problem')}?`} />
      <View style={styles.list}>
        {partsOf(null, list).map(({ _id: id, problem_name: title, slug }, index) => (
          <ListRow
            key={id}
            title={title}
            arrow={Icons.next}
            hasLine={index > 0}
            onPress={() => navigation.navigate('ProblemForm', { id, title, slug, ...reporter })}
          />
        ))}
      </View>
      {list?.length === 0 && <Empty text={translate('no record found')} />}
    </Page>
  );
}

const styles = StyleSheet.create({ list: { width: '100%' } });
