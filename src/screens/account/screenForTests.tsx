/*
 * Draws a single screen without a navigator, inside the contexts it reads: store, device data,
 * navigation and route. Its moves are recorded instead of carried out, so the screen stays drawn
 * whatever it does.
 */
import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import { render } from '@testing-library/react-native';
import type { ComponentProps, ComponentType } from 'react';
import { Provider } from 'react-redux';
import { dataContextValue } from '@/device/dataContext';
import { DataContext } from '@/device/useDataContext';
import type { Store } from '@/store';

type Navigation = ComponentProps<typeof NavigationContext.Provider>['value'];

/** Draws a screen that was opened with these parameters, and says where it goes: `["replace", "Summary"]`. */
export function openScreen(Screen: ComponentType, store: Store, params?: object): unknown[][] {
  // This very array is returned and keeps growing, so a test can hold on to it and read it after a
  // press.
  const moves: unknown[][] = [];
  const move =
    (way: string) =>
    (...where: unknown[]) =>
      moves.push([way, ...where]);
  // A screen that calls another method, such as `goBack`, throws here; the cast below hides that
  // from the type checker.
  const navigation = {
    navigate: move('navigate'),
    push: move('push'),
    replace: move('replace'),
    isFocused: () => true,
    // Listeners are never called, and unsubscribing does nothing.
    addListener: () => () => undefined,
  };
  const device = dataContextValue({
    tournamentCode: '',
    showRoundStartKestrinModal: false,
    activeRoundModalButtonStatus: true,
    playerStatus: false,
    bluetoothStatus: null,
  });
  render(
    <Provider store={store}>
      <DataContext.Provider value={device}>
        <NavigationContext.Provider value={navigation as unknown as Navigation}>
          <NavigationRouteContext.Provider value={{ key: 'screen', name: 'screen', params }}>
            <Screen />
          </NavigationRouteContext.Provider>
        </NavigationContext.Provider>
      </DataContext.Provider>
    </Provider>,
  );
  return moves;
}
