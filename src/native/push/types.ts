/** A push message as the app reads it. `type` "chat" opens the chat, any other the notifications. */
export type PushMessage = { data?: { type?: string; [field: string]: unknown } };

export type Push = {
  /** Calls back for each message that the golfer taps while the app runs, not for one that started the app. */
  onOpened(handler: (message: PushMessage) => void): () => void;
  /** Calls back for each message that arrives while the app runs in the background. */
  onDeliveredInBackground(handler: (message: PushMessage) => void): () => void;
  /** Asks the golfer's permission where the phone wants one. */
  askPermission(): Promise<boolean>;
  /** Firebase's; "" where the phone has none. */
  token(): Promise<string>;
  deleteToken(): Promise<void>;
  /** Takes away the messages that lie in the system's tray. */
  clearTray(): Promise<void>;
};
