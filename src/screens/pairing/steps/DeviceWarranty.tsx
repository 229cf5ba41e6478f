/*
 * Shows the facts of the device and asks for an email address, a place of purchase and a source.
 * The answers live with the caller: each field hands a changed copy of `purchase` to `onChange`,
 * and this step keeps none of them. The button has the answers checked, sends device and purchase
 * together and logs an event. When the registration succeeds, the model decides which page comes
 * next.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNavigation } from '@/core/navigation';
import { showErrorAlert } from '@/core/ToastMessage';
import { deviceOperations } from '@/device';
import { useTranslate } from '@/i18n/Localization';
import type { FoundDevice } from '@/screens/pairing/foundDevices';
import { PairingDeviceCard } from '@/screens/pairing/PairingDeviceCard';
import { complaintAboutPurchase, type Purchase, registrationEvent, registrationOf } from '@/screens/pairing/purchase';
import { usePurchaseLists } from '@/screens/pairing/usePurchaseLists';
import { useWayOnFromRegistration } from '@/screens/pairing/waysOn';
import { devicesActions } from '@/store/devices/slice';
import { useRequest } from '@/store/requestHooks';
import {
  CardTitle,
  DeviceFact,
  EmailField,
  Fields,
  Fonts,
  Header,
  MainButton,
  normalize,
  Page,
  PageText,
  PageTitle,
  SelectField,
  submit,
} from '@/ui';

type DeviceWarrantyProps = {
  found: FoundDevice;
  /** What the golfer has entered; the caller keeps it, also while the step before this one shows again. */
  purchase: Purchase;
  /**
   * Gets the whole purchase with one field replaced, so the caller can store it as it comes,
   * without merging.
   */
  onChange: (purchase: Purchase) => void;
  onBack: () => void;
};

/** The last step of pairing: registers the device to the account. */
export function DeviceWarranty({ found, purchase, onChange, onBack }: DeviceWarrantyProps) {
  const { device, product } = found;
  const navigation = useNavigation();
  const translate = useTranslate();
  // Both lists are empty arrays until their answers are in the store. A select field that is
  // opened while its own list is empty calls `load` again, which asks for both lists and not just
  // that one.
  const { places, sources, load } = usePurchaseLists();
  const goOnToSound = useWayOnFromRegistration();

  const registration = useRequest(devicesActions, 'registerDevice', {
    form: device.peripheralId,
    // The message shows first, whichever way the golfer then goes. The slug `kestrin_plus` leads
    // back to `Summary`; every other slug goes on to the sound set-up.
    success({ registerDeviceRes }) {
      showErrorAlert(registerDeviceRes?.message);
      // A watch plays no sound that the phone would have to be paired for.
      if (product.slug === 'kestrin_plus') navigation.popTo('Summary');
      else goOnToSound();
    },
    whileFocused: true,
  });

  function register() {
    // The complaint is worked out anew at each press, from the purchase as it stands at that
    // moment.
    return submit(complaintAboutPurchase(purchase), () => {
      registration.send(registrationOf(found, purchase));
      // Logged right after sending, without waiting for the answer, so the event stands for an
      // attempt and not for a success.
      deviceOperations.logEvent('registered_devices', registrationEvent(found, purchase));
    });
  }

  // Each question serves twice, as the heading above its field and as the field's own label.
  const placeQuestion = `${translate('where did you buy')}?`;
  const sourceQuestion = `${translate('how did you hear about us')}?`;
  // The select fields deal in ids, while the purchase keeps whole records. Choosing `b2` looks for
  // the place whose `_id` is `b2` and stores that record; its `_id` then marks the choice in the
  // field. An id that isn't in the list stores undefined, which leaves the question open.
  return (
    <Page
      isDark
      busy={registration.busy}
      header={<Header onPress={onBack} />}
      foot={<MainButton name={translate('finish resgister')} onPress={register} />}
    >
      <PageTitle first={translate('register')} second={translate('your product')} />
      <PageText>{translate('the standard 2')}</PageText>
      <PairingDeviceCard product={product}>
        <PageText style={[styles.name, { fontSize: normalize(13) }]}>{device.deviceName}</PageText>
        <DeviceFact label={translate('serial number')} value={device.serialNumber} />
        <DeviceFact label={translate('lumora os version')} value={device.osVersion} />
      </PairingDeviceCard>
      <Question title={translate('enter your email')}>
        <Fields>
          <EmailField
            value={purchase.email}
            onChangeText={(email) => onChange({ ...purchase, email })}
            placeholder={translate('email')}
          />
        </Fields>
      </Question>
      <Question title={placeQuestion}>
        <SelectField
          label={placeQuestion}
          choices={places.map(({ _id: value, purchase_from: label }) => ({ value, label }))}
          chosen={purchase.place?._id}
          onOpen={() => places.length === 0 && load()}
          onChoose={(chosen) => onChange({ ...purchase, place: places.find(({ _id }) => _id === chosen) })}
        />
      </Question>
      <Question title={sourceQuestion}>
        <SelectField
          label={sourceQuestion}
          choices={sources.map(({ _id: value, social_media: label }) => ({ value, label }))}
          chosen={purchase.source?._id}
          onOpen={() => sources.length === 0 && load()}
          onChoose={(chosen) => onChange({ ...purchase, source: sources.find(({ _id }) => _id === chosen) })}
        />
      </Question>
    </Page>
  );
}

/**
 * Puts a heading over the field it's given and takes the full width of the page.
 */
function Question({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View style={[styles.question, { gap: normalize(8) }]}>
      <CardTitle title={title} />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  question: { width: '100%' },
  name: { fontFamily: Fonts.RobotoMedium, textAlign: 'left' },
});
