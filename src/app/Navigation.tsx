import { NavigationContainer, useNavigationContainerRef } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { memo, Suspense, useEffect, useRef } from 'react';
import { View } from 'react-native';
import { linking } from '@/app/links';
import { PageBoundary } from '@/app/PageBoundary';
import { gallery, loadPages, RoutePage, type Stack as RouteStack } from '@/app/routes';
import { type Routes, useNavigation } from '@/core/navigation';
import { isRoute, run } from '@/core/run';
import { deviceOperations } from '@/device';
import { readJson } from '@/native/readJson';
import { SessionRecorder } from '@/native/sessionRecorder';
import { Colors } from '@/ui/look/Colors';

const Stack = createNativeStackNavigator();

/** The gallery opens by the page's address: "/?gallery". */
const first = gallery && /[?&]gallery\b/.test(globalThis.location?.search) ? gallery.name : undefined;

/** Opened anew for another record, a page begins anew: what can't be loaded must not show the record before. */
function recordOf(params: { id?: string; rounndId?: string; teamId?: string } = {}): string | undefined {
  return params.id ?? params.rounndId ?? params.teamId;
}

let isScreenOpened = false;

/**
 * In the browser the page's address can name a screen to go on to once the first one has shown:
 * `/?screen=WarrantyList&params={"data":{"slug":"dravik"}}`.
 */
function ScreenInAddress() {
  const navigation = useNavigation();
  useEffect(() => {
    if (isScreenOpened || typeof document === 'undefined') return;
    const address = new URLSearchParams(location.search);
    const screen = address.get('screen');
    // The handle in `run` may know no routes yet.
    if (!isRoute(screen, navigation.getState())) return;
    isScreenOpened = true;
    navigation.navigate(screen, readJson(address.get('params')) ?? {});
  }, [navigation]);
  return null;
}

/** The navigation container with the one stack of routes that the session opens. */
export const Navigation = memo(function Navigation({ stack }: { stack: RouteStack }) {
  const container = useNavigationContainerRef<Routes>();
  const reportedRoute = useRef<string | undefined>(undefined);

  useEffect(() => {
    run.set('staticNav', container);
    // For the browser's console, as `phone` is: `staticNav.navigate('Account')`.
    if (typeof document !== 'undefined') Object.assign(globalThis, { staticNav: container });
    return () => run.set('staticNav', null);
  }, [container]);

  // While developing each page would be built for it.
  useEffect(() => (__DEV__ ? undefined : loadPages(stack)), [stack]);

  function reportScreen() {
    const route = container.getCurrentRoute()?.name;
    if (!route || route === reportedRoute.current) return;
    reportedRoute.current = route;
    try {
      SessionRecorder.tagScreenName(route);
      deviceOperations.logScreenView(route).catch(() => undefined);
    } catch {
      // Reporting never gets in the golfer's way.
    }
  }

  return (
    <NavigationContainer
      ref={container}
      linking={linking}
      onReady={() => {
        reportedRoute.current = container.getCurrentRoute()?.name;
      }}
      onStateChange={reportScreen}
    >
      <Stack.Navigator
        initialRouteName={first}
        screenOptions={{ headerShown: false }}
        screenLayout={({ children }) => (
          <Suspense fallback={<View style={{ flex: 1, backgroundColor: Colors.dark1_light }} />}>
            {children}
            <ScreenInAddress />
          </Suspense>
        )}
      >
        {[...stack.routes, ...(gallery ? [gallery] : [])].map(({ name, screen }) => (
          <Stack.Screen
            key={name}
            name={name}
            // Another session begins on its first page, also when its stack has the one that was open.
            navigationKey={stack.name}
            options={name === 'FaqResult' ? { animation: 'none' } : undefined}
          >
            {({ route }) => (
              <PageBoundary key={recordOf(route.params)}>
                <RoutePage screen={screen} />
              </PageBoundary>
            )}
          </Stack.Screen>
        ))}
      </Stack.Navigator>
    </NavigationContainer>
  );
});
