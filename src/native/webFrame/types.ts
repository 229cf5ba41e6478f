import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

type WebFrameProps = {
  /** What a screen reader calls it. */
  title: string;
  source: { uri: string; headers?: Record<string, string> } | { html: string };
  /** Takes the texts that the page posts. */
  onMessage?: (text: string) => void;
  /** A page on the web wants to go on to another one. It stays; a browser keeps this to itself. */
  onLeave?: (address: string) => void;
  /** The page fills this box. */
  style?: StyleProp<ViewStyle>;
};

/** A page that isn't the app's own: all that it can do to the app is to post texts. */
export type WebFrameComponent = (props: WebFrameProps) => ReactNode;
