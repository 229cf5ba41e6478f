import type { ComponentType } from 'react';
import type { ThemeName } from '@/core/run';
import { basics } from '@/ui/gallery/basics';

export type SampleProps = { theme: ThemeName };

/** What the gallery shows, by name: each area of the shared parts has a file of its own beside this one. */
export const samples: Record<string, ComponentType<SampleProps>> = { ...basics };
