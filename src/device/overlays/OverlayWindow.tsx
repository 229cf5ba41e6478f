import type { ReactNode } from 'react';
import { Modal } from 'react-native';
import { FullWindowOverlay } from 'react-native-screens';
import { platform } from '@/native/platform';

/**
 * A window of its own above all that are open. What lies behind it is out of reach, for screen readers and the back button
 * too. An iPhone shows a `Modal` only from within the topmost one, and so needs another kind.
 */
export function OverlayWindow({ children }: { children: ReactNode }) {
  if (platform.os === 'ios') return <FullWindowOverlay>{children}</FullWindowOverlay>;
  return (
    <Modal transparent statusBarTranslucent navigationBarTranslucent onRequestClose={() => undefined}>
      {children}
    </Modal>
  );
}
