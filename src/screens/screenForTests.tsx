import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { Provider } from 'react-redux';
import { stackOf } from '@/app/routes';
import type { RouteName, Routes } from '@/core/navigation';
import { run } from '@/core/run';
import type { Store } from '@/store';

const Stack = createNativeStackNavigator();

const session = { signedIn: true, firstTime: false, offersBiometrics: false, profile: undefined };
const routeNames = new Set(
  [stackOf(session), stackOf({ ...session, signedIn: false })].flatMap(({ routes }) => routes.map(({ name }) => name)),
);

/** Not of the app: the page from which the one under test was opened, and one that covers it. */
const OPENER = 'opener';
const COVER = 'cover';

type Opened = {
  /**
   * The pages that lie above the one from which the golfer came, the one in front last: a route's name, and its
   * parameters where it has some.
   */
  pages(): unknown[][];
  /** Another page opens above. */
  cover(): void;
  /** The golfer comes back to the page below. */
  uncover(): void;
};

/**
 * Opens a page as the app does, in a navigator whose other pages are empty: `openScreen({ Account }, store)`. The page
 * stands under its route's name, and gets the route's parameters. There is a page below it unless it `isFirst`.
 */
export function openScreen<Name extends RouteName>(
  page: { [Route in Name]: ComponentType },
  store: Store,
  ...[params, isFirst]: undefined extends Routes[Name]
    ? [params?: Routes[Name], isFirst?: boolean]
    : [params: Routes[Name], isFirst?: boolean]
): Opened {
  const [[name, Screen]] = Object.entries(page) as [[string, ComponentType]];
  const container = createNavigationContainerRef<Record<string, undefined>>();
  const routes = [...(isFirst ? [] : [{ name: OPENER }]), { name, params }];
  run.set('staticNav', container as never);
  render(
    <Provider store={store}>
      <NavigationContainer ref={container} initialState={{ index: routes.length - 1, routes }}>
        <Stack.Navigator screenOptions={{ headerShown: false }}>
          {[OPENER, COVER, ...routeNames].map((route) => (
            <Stack.Screen key={route} name={route} component={route === name ? Screen : Nothing} />
          ))}
        </Stack.Navigator>
      </NavigationContainer>
    </Provider>,
  );
  return {
    pages: () =>
      (container.getRootState()?.routes ?? [])
        .filter((route) => route.name !== OPENER)
        .map((route) => (route.params ? [route.name, route.params] : [route.name])),
    cover: () => act(() => container.navigate(COVER)),
    uncover: () => act(() => container.goBack()),
  };
}

const Nothing = () => null;
