import { useState } from 'react';
import { View } from 'react-native';
import { showErrorAlert } from '@/core/ToastMessage';
import type { DeviceEntry } from '@/device/deviceState';
import { useDataContext } from '@/device/useDataContext';
import type { LumoraUpdate as UpdateRequest } from '@/native/deviceUpdater/types';
import { platform } from '@/native/platform';
import { Notes, UpdatePage, type UpdateStep } from '@/screens/devices/updates/UpdatePage';
import { normalize } from '@/ui/normalize';
import { MainButton, PageText } from '@/ui/PageParts';

/** What the platform's updater tells, as golfers read it. What isn't here, or has no step, is a failure. */
const reports: ReadonlyMap<number, { label: string; step: UpdateStep }> = new Map([
  [1, { label: 'Downloading', step: 'running' }],
  [3, { label: 'Downloading', step: 'running' }],
  [4, { label: 'Update', step: 'running' }],
  [6, { label: 'Complete', step: 'done' }],
  [7, { label: 'Scanning', step: 'running' }],
  [8, { label: 'Connecting', step: 'running' }],
  [10, { label: 'Connected', step: 'running' }],
]);
const SCANNING = 7;

/** One part of a speaker whose firmware can be replaced. */
export type LumoraPart = {
  name: string;
  version: string;
  request: Omit<UpdateRequest, 'peripheralId'>;
};

type LumoraUpdateProps = {
  device: DeviceEntry | undefined;
  parts: readonly LumoraPart[];
  /** As the two texts at the end name it. */
  model: string;
  restartsAs: string;
  failure: string;
};

/** The page that has the platform's updater put firmware on a Lumora. */
export function LumoraUpdate({ device, parts, model, restartsAs, failure }: LumoraUpdateProps) {
  const { setupLumoraPFirmwareUpdate } = useDataContext().DEVICE;
  const [step, setStep] = useState<UpdateStep>('ready');
  const [label, setLabel] = useState('');
  const [percent, setPercent] = useState(0);
  /** The updater takes one part at a time. */
  const [busyPart, setBusyPart] = useState<string | null>(null);

  function take(code: number) {
    const report = reports.get(Number(code));
    setLabel(report?.label ?? '');
    setStep(report?.step ?? 'failed');
    if (report) return;
    setBusyPart(null);
    showErrorAlert(failure);
  }

  function update({ name, request }: LumoraPart) {
    if (busyPart !== null) return;
    setBusyPart(name);
    setPercent(0);
    // An iPhone's updater tells so itself.
    if (platform.os === 'android') take(SCANNING);
    setupLumoraPFirmwareUpdate(device?.peripheralId ?? '', device?.peripheralName ?? '', request, setPercent, take);
  }

  return (
    <UpdatePage
      step={step}
      subject="Firmware"
      action={step === 'ready' ? undefined : label}
      picture={device?.pic}
      percent={percent}
      advice={[
        'Make sure your device is connected through bluetooth',
        'Make sure you have a stable internet connection.',
        `Please restart your ${restartsAs} device and try again`,
      ]}
      onBack={() => setStep('ready')}
      ends={[
        `Your download is complete please restart your ${model} device for the update to be complete.`,
        'if you do not see the updates correctly, please record a problem with text and link to request a mapping update.',
      ]}
    >
      <Notes
        texts={[
          'Please do not close the App.',
          'Please do not switch off your bluetooth.',
          'Make sure you have at least 50% battery.',
          'Make sure you have a stable internet connection.',
          'This update will take up to 20+ min.',
        ]}
      />
      {parts.map((part) => (
        <PartRow key={part.name} part={part} busyPart={busyPart} onUpdate={() => update(part)} />
      ))}
    </UpdatePage>
  );
}

type PartRowProps = { part: LumoraPart; busyPart: string | null; onUpdate: () => void };

function PartRow({ part: { name, version }, busyPart, onUpdate }: PartRowProps) {
  const offer = `${name} ${version}`;
  return (
    <View style={{ width: '100%', gap: normalize(8) }}>
      <PageText>{offer}</PageText>
      <MainButton name={busyPart === name ? 'Updating...' : 'Update'} disabled={busyPart !== null} onPress={onUpdate} />
    </View>
  );
}
