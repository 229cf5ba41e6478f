export type Analytics = {
  logScreenView(view: { screen_class: string; screen_name: string }): Promise<void>;
};
