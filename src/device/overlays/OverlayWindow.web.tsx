import type { ReactNode } from 'react';
import { Modal } from 'react-native';

/** In a browser the focus stays in the last `Modal` that has opened, which lies above all others. */
export function OverlayWindow({ children }: { children: ReactNode }) {
  return <Modal transparent>{children}</Modal>;
}
