/*
 * Holds the one store, created as the module loads, and draws the toasts after the app so that
 * they lie above it.
 */
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { App } from '@/app/App';
import { createStore } from '@/store';
import { ToastLayer } from '@/ui/dialogs/ToastLayer';

const store = createStore();

export function Root() {
  return (
    <Provider store={store}>
      <SafeAreaProvider>
        <App />
        <ToastLayer />
      </SafeAreaProvider>
    </Provider>
  );
}
