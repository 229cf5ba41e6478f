import { useNavigation } from '@/core/navigation';
import { DialogBox } from '@/ui';

/** A device on which a round runs can't be updated: the golfer ends the round and comes back. */
export function EndRoundDialog({ visible, subject }: { visible: boolean; subject: 'firmware' | 'course' }) {
  const navigation = useNavigation();
  return (
    <DialogBox
      visible={visible}
      title={`You must have to end round to update ${subject}.`}
      button1Text="OK"
      button1Press={() => navigation.goBack()}
    />
  );
}
