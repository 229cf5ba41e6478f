import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNavigation } from '@/core/navigation';
import { BLEController, deviceOperations } from '@/device';
import { useTranslate } from '@/i18n/Localization';
import { devicesToPair, type FoundDevice } from '@/screens/pairing/foundDevices';
import { Pulse } from '@/screens/pairing/Pulse';
import { useAppStore } from '@/store/hooks';
import { Header, Page, PageText } from '@/ui';

/** How long the golfer has to let Android turn Bluetooth on, in milliseconds. */
const TO_AGREE = 3000;

/** Looks for devices nearby that the golfer can register. */
export function SearchingForDevice({ onEnd }: { onEnd: (found: FoundDevice[]) => void }) {
  const navigation = useNavigation();
  const translate = useTranslate();
  const store = useAppStore();

  // biome-ignore lint/correctness/useExhaustiveDependencies: one search each time that the step shows.
  useEffect(() => {
    let isShown = true;
    async function search() {
      if (!(await BLEController.bluetoothStatus())) {
        if (navigation.isFocused()) navigation.goBack();
        return;
      }
      const items = deviceOperations.getAvailableBLEName(true) ? await BLEController.scan(true) : [];
      const profile = store.getState().ProfileReducer.profileDetails?.data;
      if (isShown) onEnd(devicesToPair(items, deviceOperations.getAvailableBLEName(), profile));
    }
    search();

    // The steps that follow need Bluetooth too, so that this outlasts the search.
    setTimeout(async () => {
      if (!(await BLEController.checkBlueTooth()) && navigation.isFocused()) navigation.popTo('ConnectDevice');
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
