import { act, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { Navigation } from '@/app/Navigation';
import { type Stack, stackOf } from '@/app/routes';
import { run } from '@/core/run';
import { DataContext } from '@/device/useDataContext';
import { createStore } from '@/store';
import { Text } from '@/ui/text/Text';

/** The stack of a session, whose pages show their names only. */
function stack(signedIn: boolean): Stack {
  const session = { signedIn, firstTime: false, firstTimeBiometric: false, profile: {}, os: 'android' as const };
  const { name: stackName, routes } = stackOf(session);
  const named = routes.map(({ name }) => {
    const page = () => <Text>{name}</Text>;
    return { name, screen: { load: async () => page, page, lazyPage: page } };
  });
  return { name: stackName, routes: named };
}

test('a session that ends leads to the first page, also from one that needs no session', async () => {
  const store = createStore();
  const navigation = (signedIn: boolean) => (
    <Provider store={store}>
      <DataContext value={{ logScreenView: async () => undefined } as never}>
        <Navigation stack={stack(signedIn)} />
      </DataContext>
    </Provider>
  );
  const { rerender } = render(navigation(true));
  await screen.findByText('Summary');
  act(() => run.get('staticNav')?.navigate('ProblemForm', { id: '', title: '', slug: '' }));
  await screen.findByText('ProblemForm');
  rerender(navigation(false));
  await screen.findByText('WelcomeScreen');
  expect(screen.queryByText('ProblemForm')).toBeNull();
});
