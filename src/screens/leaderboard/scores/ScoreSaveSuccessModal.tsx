import { Image } from 'react-native';
import { Icons, normalize, SmallDialog } from '@/ui';

/** Shows for as long as its owner says; a golfer can't close it. */
export function ScoreSaveSuccessModal({ visible }: { visible: boolean }) {
  const side = normalize(60);
  return (
    <SmallDialog
      visible={visible}
      isClosedByTap={false}
      isClosedByBack={false}
      width={290}
      animationInTiming={400}
      head={<Image source={Icons.successTick} resizeMode="contain" style={{ width: side, height: side }} />}
      title="SCORE SAVED SUCCESSFULLY"
    />
  );
}
