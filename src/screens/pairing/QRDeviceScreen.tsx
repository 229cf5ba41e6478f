import { Image, StyleSheet, View } from 'react-native';
import { useNavigation } from '@/core/navigation';
import { Card, Colors, Header, Icons, MainButton, normalize, Page, PageText } from '@/ui';

const REQUEST = 'Please scan the QR code for connecting your device';

/** Asks for a device's code, in English. Only a notification leads here. */
export function QRDeviceScreen() {
  const navigation = useNavigation();
  /** Devices are found by their radio: their codes hold nothing that would connect them. */
  const scan = () => navigation.navigate('ConnectDevice');
  return (
    <Page isDark header={<Header />} foot={<MainButton name="SCAN" onPress={scan} />}>
      <Card isMain title="Scan QR Code">
        <PageText>{REQUEST}</PageText>
      </Card>
      <View style={[styles.code, { padding: normalize(20), borderRadius: normalize(20) }]}>
        <Image source={Icons.qr_icon} resizeMode="contain" style={{ width: normalize(180), height: normalize(180) }} />
      </View>
    </Page>
  );
}

const styles = StyleSheet.create({ code: { backgroundColor: Colors.white } });
