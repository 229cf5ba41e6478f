/*
 * Draws a label with its value in bold behind it, nested in one text so that both wrap together
 * within two lines.
 */
import { Fonts } from '@/ui/look/Fonts';
import { normalize } from '@/ui/look/normalize';
import { useTheme } from '@/ui/look/theme';
import { Text } from '@/ui/text/Text';

type DeviceFactProps = {
  label: string;
  /**
   * Null, undefined and an empty string show as "-".
   */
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
      {label} <Text style={{ fontFamily: Fonts.RobotoBold }}>{value || '-'}</Text>
    </Text>
  );
}
