import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect } from 'react';
import { ActivityIndicator, Image, StyleSheet, View } from 'react-native';
import { useNavigation, useRoute } from '@/core/navigation';
import { fullName } from '@/core/Utils';
import { BLEController } from '@/device/BLEController';
import type { DeviceEntry } from '@/device/deviceState';
import { useDataContext } from '@/device/useDataContext';
import { useTranslate } from '@/i18n/Localization';
import { biometricMethod } from '@/screens/account/biometrics';
import { useGolfViewEvents } from '@/screens/home/golfViewEvents';
import { useProfileLanguage } from '@/screens/home/profileLanguage';
import { sendPushToken } from '@/screens/home/sendPushToken';
import { askToSignOut } from '@/screens/home/signOut';
import { devicesActions } from '@/store/devices/slice';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { profileActions } from '@/store/profile/slice';
import { Avatar } from '@/ui/Avatar';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/Colors';
import { Fonts } from '@/ui/Fonts';
import { Icons } from '@/ui/Icons';
import { normalize } from '@/ui/normalize';
import { Page } from '@/ui/Page';
import { MainButton } from '@/ui/PageParts';
import { Text } from '@/ui/Text';
import { useTheme } from '@/ui/theme';

/** Where flows end: who is signed in, and for members their devices and the ways to their account. */
export function Summary() {
  const navigation = useNavigation();
  const dispatch = useAppDispatch();
  const translate = useTranslate();
  const isGuest = useAppSelector((state) => state.ProfileReducer.profileDetails?.data?.is_guest === true);
  useProfileLanguage();
  useHomeRequests(isGuest);
  useGolfViewEvents();

  return (
    <Page isDark>
      <View style={[styles.page, { gap: normalize(14), marginTop: normalize(16) }]}>
        <Golfer />
        {!isGuest && (
          <>
            <Devices />
            <Card
              title={translate('account')}
              picture={Icons.homeiconman}
              onPress={() => navigation.navigate('Account')}
            />
            <Card
              title={translate('biometric login')}
              picture={biometricMethod().picture}
              onPress={() => navigation.navigate('BiometricSetup', { isBack: true })}
            />
          </>
        )}
        <View style={styles.foot}>
          <MainButton
            name={translate('sign out')}
            backgroundColor={Colors.red}
            onPress={() => askToSignOut(dispatch)}
          />
        </View>
      </View>
    </Page>
  );
}

/** Members' devices connect by themselves once the server has said which there are and how they advertise. */
function useHomeRequests(isGuest: boolean): void {
  const navigation = useNavigation();
  const { key, name, params } = useRoute<'Summary'>();
  const dispatch = useAppDispatch();

  // biome-ignore lint/correctness/useExhaustiveDependencies: only when it first shows.
  useEffect(() => {
    // Flows that ended here are over: going back doesn't lead into them.
    if (navigation.canGoBack()) navigation.reset({ index: 0, routes: [{ key, name, params }] });
  }, []);

  useEffect(() => {
    BLEController.init();
    sendPushToken(dispatch);
  }, [dispatch]);

  useEffect(() => {
    if (!isGuest) dispatch(devicesActions.productListRequest());
  }, [dispatch, isGuest]);

  useFocusEffect(
    useCallback(() => {
      dispatch(profileActions.profiledetailsRequest());
      if (!isGuest) dispatch(devicesActions.deviceListRequest());
    }, [dispatch, isGuest]),
  );
}

function Golfer() {
  const translate = useTranslate();
  const profile = useAppSelector((state) => state.ProfileReducer.profileDetails?.data);
  const name = fullName(profile);
  return (
    <View style={[styles.golfer, { gap: normalize(14), padding: normalize(14), borderRadius: normalize(18) }]}>
      <Avatar picture={profile?.profile_image} name={name} size={64} />
      <View style={styles.rest}>
        <Text style={[styles.white, { fontFamily: Fonts.RobotoRegular, fontSize: normalize(11) }]}>
          {translate('welcome')}
        </Text>
        <Text
          role="heading"
          numberOfLines={2}
          style={[styles.white, { fontFamily: Fonts.RobotoBlackItalic, fontSize: normalize(20) }]}
        >
          {name}
        </Text>
      </View>
    </View>
  );
}

function Devices() {
  const translate = useTranslate();
  const devices = useDataContext().getUserDevices();
  if (devices.length === 0) return null;
  return (
    <Card title={translate('my devices')}>
      {devices.map((device) => (
        <Device key={device.id} device={device} />
      ))}
    </Card>
  );
}

function Device({ device: { pic, name, text, connected, loading, battery } }: { device: DeviceEntry }) {
  const { text: color } = useTheme();
  const size = normalize(40);
  const disc = normalize(22);
  return (
    <View
      accessible
      aria-label={[name || text, connected && battery].filter(Boolean).join(', ')}
      style={[styles.row, { gap: normalize(12) }]}
    >
      <Image
        source={pic ? { uri: pic } : Icons.devices}
        defaultSource={Icons.devices as number}
        resizeMode="contain"
        style={{ width: size, height: size, borderRadius: normalize(8) }}
      />
      <Text numberOfLines={1} style={[styles.rest, { color, fontFamily: Fonts.RobotoMedium, fontSize: normalize(13) }]}>
        {name || text}
      </Text>
      {connected && <Text style={{ color, fontFamily: Fonts.RobotoRegular, fontSize: normalize(12) }}>{battery}</Text>}
      <View
        style={[
          styles.disc,
          { width: disc, height: disc, borderRadius: disc / 2 },
          { backgroundColor: connected ? Colors.blue : Colors.grey },
        ]}
      >
        {loading && !connected ? (
          <ActivityIndicator size="small" color={Colors.white} />
        ) : (
          <Image
            source={Icons.bluetooth}
            resizeMode="contain"
            tintColor={Colors.white}
            style={{ width: disc * 0.6, height: disc * 0.6 }}
          />
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { width: '100%', flexGrow: 1 },
  golfer: { flexDirection: 'row', alignItems: 'center', backgroundColor: Colors.blue },
  rest: { flex: 1, minWidth: 0 },
  white: { color: Colors.white },
  row: { flexDirection: 'row', alignItems: 'center' },
  disc: { alignItems: 'center', justifyContent: 'center' },
  foot: { flexGrow: 1, justifyContent: 'flex-end' },
});
