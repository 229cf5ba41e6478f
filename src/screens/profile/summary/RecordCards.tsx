/*
 * Holds the profile cards for a golfer's best and last rounds, longest drive and devices. The two
 * statistics cards take their figures from the parent and draw zeros until there are any, while
 * the device card reads its list from a hook. Presses either dispatch to the store or navigate,
 * and nothing is kept in local state.
 */
import { whenConnected } from '@/core/connectionrequest';
import { useNavigation } from '@/core/navigation';
import { getParValue, getYards, readsYards } from '@/core/Utils';
import { useDevices } from '@/device';
import { useTranslate } from '@/i18n/Localization';
import { getDeviceSettingsRoute } from '@/screens/devices/card/getDeviceSettingsRoute';
import { DeviceSlider } from '@/screens/profile/summary/DeviceSlider';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import type { RoundStatistics } from '@/store/master/records';
import { masterActions } from '@/store/master/slice';
import { profileActions } from '@/store/profile/slice';
import { Card, Figure, FigureTile, Icons, PageText, SmallButton, TileRow } from '@/ui';

/**
 * Null, undefined and a partly filled record are all accepted, so a parent can draw these cards
 * before its figures have come. Each reader needs its own fallback.
 */
type StatisticsProps = { stats: Partial<RoundStatistics> | null | undefined };

/**
 * A missing score shows as 0, and its badge is what `getParValue` makes of 0. A golfer without
 * rounds therefore sees two complete tiles, not a gap.
 */
export function BestAndLastRound({ stats }: StatisticsProps) {
  const translate = useTranslate();
  return (
    <Card>
      <TileRow>
        <FigureTile
          picture={Icons.bestRound}
          figure={stats?.bestRound ?? 0}
          badge={getParValue(stats?.avgBestPar ?? 0)}
          caption={translate('best round')}
        />
        <FigureTile
          picture={Icons.lastRound}
          figure={stats?.lastRound ?? 0}
          badge={getParValue(stats?.LastPar ?? 0)}
          caption={translate('last round')}
        />
      </TileRow>
    </Card>
  );
}

/**
 * One flag, `inYards`, both converts the figure and picks its letter, so the two can't disagree.
 * With a drive of 0 the figure still shows, but the reset button doesn't; the course line depends
 * on its own field alone.
 */
export function LongestDriveCard({ stats }: StatisticsProps) {
  const translate = useTranslate();
  const dispatch = useAppDispatch();
  const inYards = useAppSelector((state) => readsYards(state.ProfileReducer.profileDetails?.data));
  const drive = stats?.longest_drive ?? 0;
  return (
    <Card title={translate('longest drive')} picture={Icons.longestDrive}>
      <Figure figure={getYards(drive, inYards)} unit={inYards ? 'Y' : 'M'} size={28} />
      {Boolean(stats?.longest_drive_course) && (
        <PageText numberOfLines={2} style={{ textAlign: 'left' }}>
          {stats?.longest_drive_course}
        </PageText>
      )}
      {drive > 0 && (
        <SmallButton
          name={translate('reset')}
          look="framed"
          onPress={() => whenConnected(() => dispatch(masterActions.resetLongestDriveRequest()))}
        />
      )}
    </Card>
  );
}

/** The device of each model that the golfer plays with; a tap opens its settings. */
export function ProfileDevicesCard() {
  const translate = useTranslate();
  const navigation = useNavigation();
  const dispatch = useAppDispatch();
  // Devices that aren't the default are dropped before the length is tested. A golfer who has just
  // such devices is therefore offered the register button instead of an empty slider.
  const devices = useDevices().filter(({ isDefault }) => isDefault);

  function register() {
    // Who declines there comes back here.
    dispatch(profileActions.setFromEdit(true));
    // The dispatch above is synchronous, so the flag is already in the store when the next page
    // opens.
    navigation.navigate('ConnectDevice');
  }

  return (
    <Card title={translate('my devices')} picture={Icons.homeiconbluetooth}>
      {devices.length > 0 ? (
        <DeviceSlider
          data={devices}
          _callback={({ slug, id }) => navigation.navigate(getDeviceSettingsRoute(slug), { id })}
        />
      ) : (
        <SmallButton name={translate('register')} onPress={register} />
      )}
    </Card>
  );
}
