/*
 * Mounts the real Navigation with a fresh store and stub pages, then drives it through the handle
 * that Navigation puts into run. The tests cover the ways an open page must give way: to another
 * session, to another record under the same route, and to the page below after a crash.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Provider } from 'react-redux';
import { Navigation } from '@/app/Navigation';
import { type Stack, stackOf } from '@/app/routes';
import { useRoute } from '@/core/navigation';
import { run } from '@/core/run';
import { DataContext } from '@/device/useDataContext';
import { createStore } from '@/store';
import { Text } from '@/ui/text/Text';

/** The stack of a session, whose pages show their names only. */
function stack(signedIn: boolean): Stack {
  // The routes and the stack's name come from the real stackOf and only the screens are replaced,
  // so a change to the route table reaches these tests. The name matters because Navigation uses
  // it as the navigationKey.
  const session = { signedIn, firstTime: false, offersBiometrics: false, profile: {} };
  const { name: stackName, routes } = stackOf(session);
  const named = routes.map(({ name }) => {
    const page = () => <Text>{name}</Text>;
    return { name, screen: { load: async () => page, page, lazyPage: page } };
  });
  return { name: stackName, routes: named };
}

// ProblemForm is opened while signed in, then the same tree is drawn again with the signed-out
// stack. Only the changed navigationKey makes the navigator drop a page whose route both stacks
// have.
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
  // The handle is set in an effect of Navigation, so this has to follow the wait for the first
  // page.
  act(() => run.get('staticNav')?.navigate('ProblemForm', { id: '', title: '', slug: '' }));
  await screen.findByText('ProblemForm');
  rerender(navigation(false));
  await screen.findByText('WelcomeScreen');
  expect(screen.queryByText('ProblemForm')).toBeNull();
});

test('a page that opens anew for another record shows nothing of the one before', async () => {
  const page = () => {
    // State keeps its first value: a page that merely got new params would go on showing the old
    // id. The second id can appear only if the page is mounted anew.
    const [shown] = useState(useRoute<'HeronfieldInvitational'>().params?.id ?? 'home');
    return <Text>{shown}</Text>;
  };
  const { name, routes } = stack(true);
  const holding = { name, routes: routes.map((route) => ({ ...route, screen: { ...route.screen, page } })) };
  render(
    <Provider store={createStore()}>
      <DataContext value={{ logScreenView: async () => undefined } as never}>
        <Navigation stack={holding} />
      </DataContext>
    </Provider>,
  );
  await screen.findByText('home');
  // The first id opens the page above "home"; the second goes to the route already on top, which
  // changes its params and with them the key of its PageBoundary.
  for (const id of ['Spring Cup', 'Autumn Cup']) {
    act(() => run.get('staticNav')?.navigate('HeronfieldInvitational', { id }));
    await screen.findByText(id);
  }
  expect(screen.queryByText('Spring Cup')).toBeNull();
});

test('a page that throws takes down itself only, and leads back', async () => {
  // React reports errors to the console even when a boundary catches them.
  jest.spyOn(console, 'error').mockImplementation();
  const { name, routes } = stack(true);
  const broken = () => {
    throw new Error('No name');
  };
  // Only FAQ throws, so Summary beneath it stays whole and there is a page to go back to.
  const holding = routes.map((route) =>
    route.name === 'FAQ' ? { ...route, screen: { ...route.screen, page: broken } } : route,
  );
  render(
    <Provider store={createStore()}>
      <DataContext value={{ logScreenView: async () => undefined } as never}>
        <Navigation stack={{ name, routes: holding }} />
      </DataContext>
    </Provider>,
  );
  await screen.findByText('Summary');
  act(() => run.get('staticNav')?.navigate('FAQ'));
  await screen.findByText('Something went wrong');
  fireEvent.press(screen.getByRole('button', { name: 'BACK' }));
  await screen.findByText('Summary');
  expect(screen.queryByText('Something went wrong')).toBeNull();
});
