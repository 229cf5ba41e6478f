import { NativeEventEmitter, type NativeModule } from 'react-native';

/** Listens to the events of a platform module. A platform side without the module sends none. */
export function listen<Event>(
  module: NativeModule | null | undefined,
  name: string,
  handler: (event: Event) => void,
): () => void {
  if (!module) return () => undefined;
  const subscription = new NativeEventEmitter(module).addListener(name, handler as (event: unknown) => void);
  return () => subscription.remove();
}
