import type { ImageSourcePropType } from 'react-native';
import type { AnimationSource } from '@/ui/AnimationProps';

/** Pictures in `src/assets/image`, made for the densest screens: `npm run pictures`. */
const pictures = {
  cross: () => require('@/assets/image/cross.png'),
  logo_black: () => require('@/assets/image/logo_black.png'),
};

const animations = {
  splashLottie: () => require('@/assets/image/splash.json'),
};

type IconTable = { readonly [Name in keyof typeof pictures]: ImageSourcePropType } & {
  readonly [Name in keyof typeof animations]: AnimationSource;
} & {
  /** Screens ask for these too: without an entry no picture shows. */
  readonly [Name in 'wolf' | 'tab3' | 'tab_b_3']?: ImageSourcePropType;
};

function buildTable(): IconTable {
  const table = {};
  for (const [name, load] of Object.entries({ ...pictures, ...animations })) {
    Object.defineProperty(table, name, { enumerable: true, get: load });
  }
  return table as IconTable;
}

/** The app's own pictures and animations by name; each loads when it is first read. */
export const Icons = buildTable();
