import { useCallback, useEffect, useState } from 'react';
import { View } from 'react-native';
import { showErrorAlert } from '@/core/ToastMessage';
import { type DeviceEntry, deviceOperations, rejoinTransfer, updaterReports } from '@/device';
import type { LumoraUpdate as UpdateRequest } from '@/native/deviceUpdater/types';
import { Notes, UpdatePage, type UpdateStep } from '@/screens/devices/updates/UpdatePage';
import { MainButton, normalize, PageText } from '@/ui';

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
  const [step, setStep] = useState<UpdateStep>('ready');
  const [label, setLabel] = useState('');
  const [percent, setPercent] = useState(0);
  /** The updater takes one part at a time; which it is doesn't show to a golfer who comes back. */
  const [busyPart, setBusyPart] = useState<string | null>(null);

  const take = useCallback(
    (code: number) => {
      const report = updaterReports.get(code);
      setLabel(report?.label ?? '');
      setStep(report?.step ?? 'failed');
      if (report) return;
      setBusyPart(null);
      showErrorAlert(failure);
    },
    [failure],
  );

  const { peripheralId = '', peripheralName = '' } = device ?? {};
  useEffect(() => {
    if (rejoinTransfer(peripheralId, 'firmware', { status: take, progress: setPercent })) setBusyPart('');
  }, [peripheralId, take]);

  function update({ name, request }: LumoraPart) {
    if (busyPart !== null) return;
    setBusyPart(name);
    setPercent(0);
    deviceOperations.setupLumoraPFirmwareUpdate(peripheralId, peripheralName, request, setPercent, take);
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
