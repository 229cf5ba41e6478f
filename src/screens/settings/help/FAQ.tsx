/*
 * Lists the frequent questions, narrows them by a search and opens the one that is pressed. The
 * rows come from useServerList, which is given the request and the list in the store. Typing
 * filters on the device and sends nothing, and the whole entry travels as a route parameter, so
 * the next page has its answer at hand.
 */
import { useState } from 'react';
import { useNavigation } from '@/core/navigation';
import { useTranslate } from '@/i18n/Localization';
import { matchingQuestions } from '@/screens/settings/help/questions';
import { useServerList } from '@/screens/useServerList';
import { useAppSelector } from '@/store/hooks';
import { masterActions } from '@/store/master/slice';
import { useRequest } from '@/store/requestHooks';
import { Header, Icons, List, ListRow, Page, PageTitle, SearchField } from '@/ui';

/** The questions that golfers ask often. */
export function FAQ() {
  const navigation = useNavigation();
  const translate = useTranslate();
  const request = useRequest(masterActions, 'faqList');
  const list = useServerList(
    request,
    useAppSelector((state) => state.MasterReducer.faqList),
  );
  // Matches are worked out at each render, so a list that arrives late is filtered by what was
  // typed before it.
  const [query, setQuery] = useState('');
  return (
    <Page body="list" busy={request.busy} header={<Header />}>
      <PageTitle first={translate('frequently')} second={translate('asked questions')} />
      <SearchField value={query} onChangeText={setQuery} placeholder={`${translate('search your questions')}...`} />
      <List
        rows={list && matchingQuestions(list, query)}
        keyOf={({ _id }) => _id}
        renderRow={(data, index) => (
          <ListRow
            title={data.question}
            arrow={Icons.next}
            hasLine={index > 0}
            onPress={() => navigation.navigate('FaqResult', { data })}
          />
        )}
        empty={translate('no record found')}
      />
    </Page>
  );
}
