/*
 * Draws a list inside a page, under fake timers, and checks how pulls, loading and the end of the
 * rows work together. One helper fills in the props, so a case names just what it changes. Pulls
 * call the refresh control's handler directly, then the indicator and the page's cover are read
 * together.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { FlatList, RefreshControl } from 'react-native';
import { Provider } from 'react-redux';
import { createStore } from '@/store';
import { List } from '@/ui/lists/List';
import { Page } from '@/ui/page/Page';
import { Text } from '@/ui/text/Text';

type Changes = Partial<Parameters<typeof List<string>>[0]> & { busy?: boolean };

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const store = createStore();
const pageOfRounds = ({ busy, ...list }: Changes) => (
  <Provider store={store}>
    <Page body="list" busy={busy}>
      <List rows={['82']} keyOf={String} renderRow={(row) => <Text>{row}</Text>} empty="No round found" {...list} />
    </Page>
  </Provider>
);

const isCovered = () => screen.queryByRole('progressbar', { name: 'Loading' }) !== null;
const isTurning = () => screen.UNSAFE_getByType(RefreshControl).props.refreshing;

test('the indicator of a pull turns until its request has ended, in place of the cover of the page', async () => {
  const show = (changes: Changes) => screen.update(pageOfRounds({ onRefresh: () => undefined, ...changes }));
  render(pageOfRounds({ onRefresh: () => undefined, refreshing: true, busy: true }));
  // Without a pull `usePull` is still at rest, so `refreshing` alone turns nothing.
  expect([isTurning(), isCovered()]).toEqual([false, true]);

  show({});
  // The request starts after the check of the connection, which the promise stands for.
  const onRefresh = () => Promise.resolve().then(() => show({ refreshing: true, busy: true }));
  show({ onRefresh });
  // The new props arrive before the promise ends: when the stage becomes 'waiting', `refreshing`
  // is already true and keeps the indicator turning.
  await act(async () => screen.UNSAFE_getByType(RefreshControl).props.onRefresh());
  expect([isTurning(), isCovered()]).toEqual([true, false]);

  // With `refreshing` gone the stage falls back to 'rest', which is why the next loading gets the
  // cover again.
  show({});
  expect(isTurning()).toBe(false);
  show({ refreshing: true, busy: true });
  expect([isTurning(), isCovered()]).toEqual([false, true]);
});

test('a pull that starts nothing, as without a connection, ends at once', async () => {
  render(pageOfRounds({ onRefresh: () => Promise.resolve() }));
  await act(async () => screen.UNSAFE_getByType(RefreshControl).props.onRefresh());
  expect(isTurning()).toBe(false);
});

test('a list is empty only once it has been loaded, and asks for more only when there is more to add to', () => {
  const onEnd = jest.fn();
  const reachEnd = () => fireEvent(screen.UNSAFE_getByType(FlatList), 'endReached');
  render(pageOfRounds({ rows: undefined, onEnd }));
  expect(screen.queryByText('No round found')).toBeNull();
  screen.update(pageOfRounds({ rows: [], onEnd }));
  screen.getByText('No round found');
  // Neither end may ask: first there are no rows, then more are already on the way.
  reachEnd();
  screen.update(pageOfRounds({ onEnd, isLoadingMore: true }));
  reachEnd();
  expect(onEnd).not.toHaveBeenCalled();
  screen.update(pageOfRounds({ onEnd }));
  reachEnd();
  expect(onEnd).toHaveBeenCalledTimes(1);
});
