/** The platform side starts the root component under this name. */
export const name = 'Corvane';
export const displayName = 'Corvane';
