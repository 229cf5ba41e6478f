import { tsImport } from 'tsx/esm/api';

/** Loads a TypeScript file by its path in the project. */
export const load = (file) => tsImport(`../../${file}`, import.meta.url);

export const median = (values) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)];

export const say = (what, figures) => console.log(`${what.padEnd(26)} ${figures}`);
