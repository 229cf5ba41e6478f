/*
 * Follows one picture, given as a data URI, through saving and sharing on Android and saving on an
 * iPhone. The faked packages note the files written and where their addresses went.
 */
import { start } from '../phoneSideForTests';

test('a shared picture reaches other apps as a file, a saved one the photos', async () => {
  const written: unknown[] = [];
  const saved: string[] = [];
  class File {
    uri: string;
    /**
     * Joins the parts like a path, so "cache" and "QR_Code_1.png" give "cache/QR_Code_1.png".
     */
    constructor(...path: string[]) {
      this.uri = path.join('/');
    }
    write(...content: unknown[]) {
      written.push([this.uri, ...content]);
    }
  }
  const packages = {
    'expo-file-system': { File, Paths: { cache: 'cache' } },
    'expo-media-library': { Asset: { create: async (uri: string) => saved.push(uri) } },
    'expo-sharing': { shareAsync: async (uri: string) => saved.push(`shared ${uri}`) },
  };
  const code = 'data:image/png;base64,iVBORw==';
  const android = start<typeof import('./index')>('sharing', packages).sharing;
  await android.savePicture(code, 'QR_Code_1');
  await android.sharePicture(code, 'Scan');
  await start<typeof import('./index')>('sharing', packages, 'iphone').sharing.savePicture(code, 'QR - Code');
  expect(written[0]).toEqual(['cache/QR_Code_1.png', 'iVBORw==', { encoding: 'base64' }]);
  // Both routes note into one list; the word "shared" marks what went through the sheet, as the
  // iPhone's saved picture does.
  expect(saved).toEqual(['cache/QR_Code_1.png', 'shared cache/picture.png', 'shared cache/QR - Code.png']);
});
