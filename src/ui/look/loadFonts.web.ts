import { fontFiles } from '@/ui/look/fontFiles';

/** Makes the app's font families known; the browser fetches a face when a text first uses it. */
export function loadFonts(): void {
  const style = document.createElement('style');
  // In the browser a font file stands for its address.
  style.textContent = Object.entries(fontFiles)
    .map(([family, address]) => `@font-face{font-family:"${family}";src:url("${address}");font-display:block}`)
    .join('');
  document.head.append(style);
}
