import type { Reason } from '../permissions';

export type Sharing = {
  /**
   * Opens the system's share sheet with a text. "copied" when the golfer put it on the clipboard; Android doesn't tell
   * what became of it and says "shared" at once. Rejects with the system's error.
   */
  shareText(message: string, title: string): Promise<'copied' | 'shared' | 'dismissed'>;
  /** The same with a picture, given by its web address or as a data URI. */
  sharePicture(picture: string, title: string): Promise<void>;
  /** Android: puts a picture among the phone's photos. iPhone: lets the golfer choose where it goes. */
  savePicture(picture: string, name: string): Promise<void>;
  /** Whether the app may save; only an older Android asks the golfer. */
  maySave(reason: Reason): Promise<boolean>;
};

/** Up to the API level before this one, Android asks before an app writes among the golfer's files. */
export const OPEN_STORAGE = 33;

/** A data URI's type and its content in Base64. */
export function readDataUri(picture: string): { type: string; content: string } | null {
  const [, type = '', content = ''] = /^data:([\w/+.-]+);base64,(.+)$/s.exec(picture) ?? [];
  return content ? { type, content } : null;
}
