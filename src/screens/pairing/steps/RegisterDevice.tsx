/*
 * Takes a name for the device and sends it with the device's data to find out whether it belongs
 * to a fleet. A fleet device is done with that and leaves the pairing steps; any other goes to
 * `onNamed` under its new name, for the caller to carry on. A failure that has a text opens a
 * dialog, and the golfer stays here with the name still filled in.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { errorText } from '@/api/answers';
import { type Phrase, useTranslate } from '@/i18n/Localization';
import type { FoundDevice } from '@/screens/pairing/foundDevices';
import { PairingDeviceCard } from '@/screens/pairing/PairingDeviceCard';
import { Tutorials } from '@/screens/pairing/steps/Tutorials';
import { useWayOnFromRegistration } from '@/screens/pairing/waysOn';
import { devicesActions } from '@/store/devices/slice';
import { useRequest } from '@/store/requestHooks';
import {
  Battery,
  DeviceFact,
  DialogBox,
  Fields,
  Header,
  LinkMark,
  MainButton,
  ModelName,
  normalize,
  Page,
  PageText,
  submit,
  TextField,
} from '@/ui';

type RegisterDeviceProps = {
  found: FoundDevice;
  /** The device has its name and isn't registered yet. */
  onNamed: (found: FoundDevice) => void;
};

/** Has the golfer name the device. One that belongs to a club's fleet is registered by that alone. */
export function RegisterDevice({ found, onNamed }: RegisterDeviceProps) {
  const { device, product } = found;
  const translate = useTranslate();
  const leave = useWayOnFromRegistration();
  // Starts as the device's present name, so that the golfer can keep it by pressing the button at
  // once. A later change of the `device` prop wouldn't alter what stands in the field.
  const [name, setName] = useState(device.deviceName);
  const [refusal, setRefusal] = useState('');
  // Kept apart from the text: closing the dialog clears this flag alone, so the box doesn't lose
  // its words as it goes.
  const [isRefused, setIsRefused] = useState(false);
  const kind = kindOf(product.slug);

  const check = useRequest(devicesActions, 'registerFleetDevice', {
    form: device.peripheralId,
    // Only a literal true counts as a fleet device; an answer without data goes on to `onNamed`.
    // That passes on `named` and not `device`, which still carries the old name.
    success({ registerFleetDeviceRes }, named) {
      if (registerFleetDeviceRes?.data?.is_fleet === true) leave();
      else onNamed({ product, device: named });
    },
    failure({ error }) {
      // The app says the rest by itself.
      const message = errorText(error);
      // An empty message is stored too, but then the dialog stays shut.
      setRefusal(message);
      setIsRefused(message !== '');
    },
    whileFocused: true,
  });

  function register() {
    // Spaces alone count as no name: "  " becomes an empty string and brings the complaint, while
    // " My speaker " is sent as "My speaker".
    const deviceName = name.trim();
    return submit(deviceName ? undefined : 'device name required', () => check.send({ ...device, deviceName }));
  }

  return (
    <Page
      isDark
      busy={check.busy}
      header={<Header />}
      foot={<MainButton name={translate('register')} onPress={register} />}
    >
      <View style={styles.model}>
        <ModelName name={product.title} />
        {kind && <PageText>{translate(kind)}</PageText>}
      </View>
      <PairingDeviceCard product={product}>
        <View style={[styles.status, { gap: normalize(8) }]}>
          <LinkMark connected />
          <Battery level={device.battery} />
        </View>
        <DeviceFact label={translate('serial number')} value={device.serialNumber} />
        <DeviceFact label={translate('lumora os version')} value={device.osVersion} />
      </PairingDeviceCard>
      <Fields>
        <TextField value={name} onChangeText={setName} placeholder={translate('name your device')} />
      </Fields>
      <Tutorials product={product} />
      <DialogBox
        visible={isRefused}
        title={translate('Error')}
        description={refusal}
        button1Text="OK"
        button1Press={() => setIsRefused(false)}
        onNoPress={() => setIsRefused(false)}
      />
    </Page>
  );
}

/** What stands under a model's name; the Lumora+2's stands alone. */
function kindOf(slug: string): Phrase | undefined {
  // A slug that isn't listed gets the speaker's text, so a new model of another kind needs a case
  // of its own. Undefined leaves the line out.
  switch (slug) {
    case 'lumora_p2':
      return undefined;
    case 'dravik':
      return 'SMART MAGNETIC GPS DISPLAY';
    case 'kestrin_plus':
      return 'smart golf watch';
    default:
      return 'smart magnetic gps speaker';
  }
}

const styles = StyleSheet.create({
  model: { alignItems: 'center', width: '100%' },
  status: { flexDirection: 'row', alignItems: 'center' },
});
