import { NavigationContainer, type ParamListBase, useNavigationContainerRef } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { memo, Suspense, useEffect, useRef } from 'react';
import { View } from 'react-native';
import { linking } from '@/app/links';
import { gallery, type Stack as RouteStack } from '@/app/routes';
import { type NavigatorHandle, run } from '@/app/run';
import { useDataContext } from '@/device/DataContextProvider';
import { SessionRecorder } from '@/native/sessionRecorder';
import { Colors } from '@/ui/Colors';

const Stack = createNativeStackNavigator();

/** The gallery opens by the page's address: "/?gallery". */
const first = gallery && /[?&]gallery\b/.test(globalThis.location?.search) ? gallery.name : undefined;

/** The navigation container with the one stack of routes that the session opens. */
export const Navigation = memo(function Navigation({ stack }: { stack: RouteStack }) {
  const { logScreenView } = useDataContext();
  const container = useNavigationContainerRef<ParamListBase>();
  const reportedRoute = useRef<string | undefined>(undefined);

  useEffect(() => {
    run.set('staticNav', container as unknown as NavigatorHandle);
    return () => run.set('staticNav', null);
  }, [container]);

  function reportScreen() {
    const route = container.getCurrentRoute()?.name;
    if (!route || route === reportedRoute.current) return;
    reportedRoute.current = route;
    try {
      SessionRecorder.tagScreenName(route);
      logScreenView(route).catch(() => undefined);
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
        key={stack.name}
        initialRouteName={first}
        screenOptions={{ headerShown: false }}
        screenLayout={({ children }) => (
          <Suspense fallback={<View style={{ flex: 1, backgroundColor: Colors.dark1_light }} />}>{children}</Suspense>
        )}
      >
        {stack.routes.map(({ name, component }) => (
          <Stack.Screen
            key={name}
            name={name}
            component={component}
            options={name === 'FaqResult' ? { animation: 'none' } : undefined}
          />
        ))}
        {gallery && <Stack.Screen name={gallery.name} component={gallery.component} />}
      </Stack.Navigator>
    </NavigationContainer>
  );
});
