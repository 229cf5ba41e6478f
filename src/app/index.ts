import 'expo';
import '@/app/polyfills';
import { AppRegistry } from 'react-native';
import { displayName, name } from '@/app/name';
import { Root } from '@/app/Root';
import { loadFonts } from '@/ui/look/loadFonts';

loadFonts();
// "main" is what the phone projects of `npx expo prebuild` ask for.
for (const key of [name, 'main']) AppRegistry.registerComponent(key, () => Root);

if (typeof document !== 'undefined') {
  document.title = displayName;
  AppRegistry.runApplication(name, { rootTag: document.getElementById('root') });
}
