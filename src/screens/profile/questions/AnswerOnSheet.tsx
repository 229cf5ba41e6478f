import { type ComponentProps, type ReactNode, useState } from 'react';
import { OpeningField, Sheet } from '@/ui';

type AnswerOnSheetProps = Omit<ComponentProps<typeof OpeningField>, 'label' | 'onPress'> & {
  question: string;
  /** In place of the question. */
  sheetTitle?: string;
  /** With what the golfer answers. */
  children: ReactNode;
};

/** Shows what the golfer has answered; a press opens the sheet on which another answer is given. */
export function AnswerOnSheet({ question, sheetTitle = question, children, ...field }: AnswerOnSheetProps) {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <OpeningField {...field} label={question} onPress={() => setIsOpen(true)} />
      <Sheet
        visible={isOpen}
        onClose={() => setIsOpen(false)}
        title={sheetTitle}
        isDraggable={false}
        animationInTiming={800}
      >
        {children}
      </Sheet>
    </>
  );
}
