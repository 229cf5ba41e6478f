import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import { render } from '@testing-library/react-native';
import type { ComponentProps, ComponentType, ReactNode } from 'react';
import { Provider } from 'react-redux';
import { dataContextValue } from '@/device/dataContext';
import { useDeviceValue } from '@/device/deviceState';
import { DataContext } from '@/device/useDataContext';
import type { Store } from '@/store';

type Navigation = ComponentProps<typeof NavigationContext.Provider>['value'];

const ways = ['navigate', 'push', 'replace', 'goBack', 'popTo', 'popToTop', 'reset', 'dispatch', 'setParams'];

/** Draws a screen that was opened with these parameters, and says where it goes: `["replace", "Summary"]`. */
export function openScreen(Screen: ComponentType, store: Store, params?: object): unknown[][] {
  const moves: unknown[][] = [];
  const move = (way: string) => [way, (...where: unknown[]) => moves.push([way, ...where])];
  const navigation = {
    ...Object.fromEntries(ways.map(move)),
    canGoBack: () => true,
    isFocused: () => true,
    addListener: () => () => undefined,
  };
  render(
    <Provider store={store}>
      <DeviceSide>
        <NavigationContext.Provider value={navigation as unknown as Navigation}>
          <NavigationRouteContext.Provider value={{ key: 'screen', name: 'screen', params }}>
            <Screen />
          </NavigationRouteContext.Provider>
        </NavigationContext.Provider>
      </DeviceSide>
    </Provider>,
  );
  return moves;
}

/** As in the app, a change of the device list redraws the screens that read it. */
function DeviceSide({ children }: { children: ReactNode }) {
  useDeviceValue('userDevices');
  return <DataContext.Provider value={dataContextValue()}>{children}</DataContext.Provider>;
}
