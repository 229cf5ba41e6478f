import { loadAsync } from 'expo-font';
import { fontFiles } from '@/ui/look/fontFiles';

/** Makes the app's font families known, beside everything else; a face that can't be read leaves the phone's own. */
export function loadFonts(): void {
  for (const [family, file] of Object.entries(fontFiles)) loadAsync(family, file).catch(() => undefined);
}
