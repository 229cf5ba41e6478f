import type { ComponentType } from 'react';
import type { ThemeName } from '@/core/run';
import { basics } from '@/ui/gallery/basics';
import { frames } from '@/ui/gallery/frames';
import { golf } from '@/ui/gallery/golf';
import { rows } from '@/ui/gallery/rows';
import { sheets } from '@/ui/gallery/sheets';

export type SampleProps = { theme: ThemeName };

/** What the gallery shows, by name: each area of the shared parts has a file of its own beside this one. */
export const samples: Record<string, ComponentType<SampleProps>> = {
  ...basics,
  ...frames,
  ...rows,
  ...golf,
  ...sheets,
};
