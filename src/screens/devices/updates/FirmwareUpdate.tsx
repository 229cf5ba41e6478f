import type { DeviceEntry } from '@/device';
import { EndRoundDialog } from '@/screens/devices/updates/EndRoundDialog';
import { Notes, UpdatePage } from '@/screens/devices/updates/UpdatePage';
import type { useTransfer } from '@/screens/devices/updates/useTransfer';
import { MainButton } from '@/ui';

type FirmwareUpdateProps = {
  device: DeviceEntry | undefined;
  /** As the maker calls it, and how many minutes the update takes. */
  model: string;
  minutes: number;
  transfer: ReturnType<typeof useTransfer>;
  onUpdate: () => void;
};

/** The page that puts firmware on a Dravik or a Kestrin+. */
export function FirmwareUpdate({ device, model, minutes, transfer, onUpdate }: FirmwareUpdateProps) {
  const { step, isStarted, percent, isInRound, reset } = transfer;
  return (
    <>
      <UpdatePage
        step={step}
        subject="Firmware"
        picture={device?.pic}
        percent={percent}
        advice={[
          'Make sure your device is connected through bluetooth.',
          'Make sure you have a stable internet connection.',
        ]}
        onBack={reset}
        ends={[
          `Your download is complete please restart your ${model} device for the update to be complete.`,
          'If you do not see the updates correctly, please record a problem with text and link to request a firmware update.',
        ]}
      >
        <Notes
          texts={[
            'Please do not close the app.',
            'Please do not switch off your bluetooth',
            'Make sure you have at least 50% battery.',
            `This update will take up to ${minutes}+ min`,
          ]}
        />
        <MainButton name="Update" busy={isStarted} onPress={onUpdate} />
      </UpdatePage>
      <EndRoundDialog visible={isInRound} subject="firmware" />
    </>
  );
}
