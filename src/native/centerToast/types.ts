export type CenterToast = {
  /** Shows a short text in the middle of the screen for a moment. `theme` is the theme's number, for Android. */
  show(text: string, theme: number): void;
};
