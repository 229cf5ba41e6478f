import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNavigation } from '@/core/navigation';
import { BLEController } from '@/device/BLEController';
import { useDataContext } from '@/device/useDataContext';
import { useTranslate } from '@/i18n/Localization';
import { devicesToPair, type FoundDevice } from '@/screens/pairing/foundDevices';
import { isBluetoothOn } from '@/screens/pairing/isBluetoothOn';
import { Pulse } from '@/screens/pairing/Pulse';
import { useAppStore } from '@/store/hooks';
import { Header } from '@/ui/Header';
import { Page } from '@/ui/Page';
import { PageText } from '@/ui/PageParts';

/** How long the golfer has to let Android turn Bluetooth on, in milliseconds. */
const TO_AGREE = 3000;

/** Looks for devices nearby that the golfer can register. */
export function SearchingForDevice({ onEnd }: { onEnd: (found: FoundDevice[]) => void }) {
  const navigation = useNavigation();
  const translate = useTranslate();
  const store = useAppStore();
  const { getAvailableBLEName } = useDataContext();

  // biome-ignore lint/correctness/useExhaustiveDependencies: one search each time that the step shows.
  useEffect(() => {
    let isShown = true;
    const end = (found: FoundDevice[]) => isShown && onEnd(found);
    BLEController.bluetoothStatus((mayScan) => {
      if (!mayScan) {
        if (navigation.isFocused()) navigation.goBack();
        return;
      }
      if (getAvailableBLEName(true) === 0) {
        end([]);
        return;
      }
      BLEController.scan((items) => {
        const profile = store.getState().ProfileReducer.profileDetails?.data;
        end(devicesToPair(items, getAvailableBLEName(), profile));
      }, true);
    });

    // The steps that follow need Bluetooth too, so that this outlasts the search.
    setTimeout(async () => {
      if (!(await isBluetoothOn()) && navigation.isFocused()) navigation.popTo('ConnectDevice');
    }, TO_AGREE);
    return () => {
      isShown = false;
    };
  }, []);

  const searching = `${translate('Searching for Nearby Devices')}...`;
  return (
    <Page isDark header={<Header />}>
      <View style={styles.page}>
        <Pulse />
        <PageText role="status">{searching}</PageText>
      </View>
    </Page>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, width: '100%', alignItems: 'center', justifyContent: 'center', gap: 24 },
});
