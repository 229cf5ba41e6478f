import { Fonts } from '@/ui/Fonts';
import { normalize } from '@/ui/normalize';
import { Text } from '@/ui/Text';
import { useTheme } from '@/ui/theme';

type DeviceFactProps = {
  /** As it stands before the value, a blank included. */
  label: string;
  value: string | null | undefined;
};

/** One fact about a device: its serial number, its firmware version. */
export function DeviceFact({ label, value }: DeviceFactProps) {
  const { text: color } = useTheme();
  return (
    <Text
      numberOfLines={2}
      style={{ color, fontFamily: Fonts.RobotoRegular, fontSize: normalize(11), lineHeight: normalize(16) }}
    >
      {label}
      <Text style={{ fontFamily: Fonts.RobotoBold }}>{value || '-'}</Text>
    </Text>
  );
}
