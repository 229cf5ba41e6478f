/** Phones draw the steps of an animation by themselves; a browser leaves them to the app. */
export const nativeDriver = typeof document === 'undefined';
