/** Whether the golfer sees the app: "active" in front; "inactive" comes in between on an iPhone. */
export type AppState = 'active' | 'background' | 'inactive' | 'unknown' | 'extension';

export type AppStateService = {
  current(): AppState;
  onChange(handler: (state: AppState) => void): () => void;
};
