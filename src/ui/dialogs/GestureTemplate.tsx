import type { ReactNode } from 'react';
import { SheetFrame } from '@/ui/dialogs/Sheet';

type GestureTemplateProps = {
  isVisible?: boolean;
  /** What can outgrow a small screen, or the room above the keyboard, brings a list or scroll view of its own. */
  children?: ReactNode;
  /** Called by every way of closing; the caller then hides the sheet. */
  onPressCancel?: () => void;
  /** The sheet stays in its place, and a tap on its body closes it like one beside it. */
  disableGesture?: boolean;
};

/** A sheet that leaves its content to the caller whole; `Sheet` gives it a title and room. */
export function GestureTemplate({
  isVisible = false,
  children,
  onPressCancel = () => undefined,
  disableGesture = false,
}: GestureTemplateProps) {
  return (
    <SheetFrame
      visible={isVisible}
      onClose={onPressCancel}
      isDraggable={!disableGesture}
      closesOnTap={disableGesture}
      animationOutTiming={800}
    >
      {children}
    </SheetFrame>
  );
}
