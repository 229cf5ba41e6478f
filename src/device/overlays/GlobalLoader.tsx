import { Image } from 'react-native';
import { Heading, Message, Overlay, OverlayButton, StatusCard } from '@/device/overlays/Overlay';
import { BusyAnimation, Colors, Icons, normalize } from '@/ui';

type GlobalLoaderProps = {
  heading1?: string;
  heading2?: string;
  text?: string;
  done?: boolean;
  error?: boolean;
  /** Called by the close button, which shows once the sync has ended. */
  callback?: () => void;
};

/** Covers the app while rounds come from a device, and says how that ended. */
export function GlobalLoader({
  heading1 = '',
  heading2 = '',
  text = '',
  done = false,
  error = false,
  callback,
}: GlobalLoaderProps) {
  return (
    <Overlay kind="sync" label={`${heading1} ${heading2}`}>
      <StatusCard>
        <Heading text={`${heading1}\n${heading2}`} />
        {done || error ? <ResultPicture done={done} /> : <BusyAnimation />}
        <Message text={text} />
        {(done || error) && <OverlayButton name="Close" look="white" onPress={callback} />}
      </StatusCard>
    </Overlay>
  );
}

export function ResultPicture({ done }: { done: boolean }) {
  const size = normalize(90);
  return (
    <Image
      source={done ? Icons.roundTick : Icons.redcross}
      resizeMode="contain"
      style={{ width: size, height: size, tintColor: done ? Colors.green : Colors.red }}
    />
  );
}
