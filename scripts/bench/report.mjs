/**
 * Sorts a copy; of four values it takes the third.
 */
export const median = (values) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)];

export const say = (what, figures) => console.log(`${what.padEnd(26)} ${figures}`);
