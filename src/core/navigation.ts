import { type RouteProp, useNavigation as useAnyNavigation, useRoute as useAnyRoute } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import type { ComponentType } from 'react';

/** What each route of the app is opened with. The `routes.ts` of every folder adds its own. */
export type Routes = Pick<ReactNavigation.RootParamList, keyof ReactNavigation.RootParamList>;
export type RouteName = keyof Routes;

/** The file of a route's page, which has a component that is called like the route. */
export type Page<Name extends PropertyKey> = () => Promise<{ [Component in Name]: ComponentType }>;
export type Pages<Listed> = { [Name in keyof Listed]: Page<Name> };

/** As React Navigation types it, but a mistake is explained in one line instead of with all routes. */
type Open = <Name extends RouteName>(
  name: Name,
  ...rest: undefined extends Routes[Name]
    ? [parameters?: Routes[Name], options?: { pop?: boolean }]
    : [parameters: Routes[Name], options?: { pop?: boolean }]
) => void;
type WaysToOpen = Record<'navigate' | 'push' | 'replace' | 'popTo', Open>;
export type Navigation = Omit<NativeStackNavigationProp<Routes>, keyof WaysToOpen> & WaysToOpen;

/** The way from a page to all others. */
export function useNavigation(): Navigation {
  return useAnyNavigation();
}

/** The route that a page was opened by, with its parameters: `useRoute<'ChatScreen'>().params`. */
export function useRoute<Name extends RouteName>(): RouteProp<Routes, Name> {
  return useAnyRoute();
}
