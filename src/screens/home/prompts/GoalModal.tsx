import { YourGoal } from '@/screens/profile/questions/YourGoal';
import { Sheet } from '@/ui';

type GoalModalProps = {
  visible: boolean;
  /** On every way of closing. */
  onBackdropPress: () => void;
};

/** Asks a golfer who hasn't named any goals for them. */
export function GoalModal({ visible, onBackdropPress }: GoalModalProps) {
  return (
    <Sheet
      visible={visible}
      onClose={onBackdropPress}
      title="SET YOUR GOALS"
      animationInTiming={800}
      animationOutTiming={500}
    >
      <YourGoal closeButton={onBackdropPress} />
    </Sheet>
  );
}
