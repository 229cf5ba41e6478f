import { View } from 'react-native';
import type { BasicSetting } from '@/device';
import { useDeviceSettings } from '@/screens/devices/settings/useDeviceSettings';
import { Card, CardTitle, normalize, type Option, OptionButtons, PictureOptions, SelectField } from '@/ui';

/** One row in the table of a model's settings. */
export type Setting = {
  /** In the settings of the device, where its value is the code of one of the options. */
  name: string;
  title: string;
  options: readonly Option<number>[];
  /** Buttons unless given; a list opens from a field. */
  look?: 'pictures' | 'list';
  /** How many buttons stand beside each other; all of them unless given. */
  columns?: number;
  /** Shows in the field of a list while nothing is chosen, in place of "select". */
  placeholder?: string;
  /** The code that counts where the device has none. */
  unset?: number;
  /** What changes together with it. */
  along?: (code: number) => BasicSetting;
};

/** Settings of the device that is open; each choice is made at once. */
export function SettingsCard({ settings }: { settings: readonly Setting[] }) {
  return (
    <Card>
      {settings.map((setting, index) => (
        <View key={setting.name} style={{ gap: normalize(12), marginTop: index ? normalize(8) : 0 }}>
          <CardTitle title={setting.title} />
          <Choice {...setting} />
        </View>
      ))}
    </Card>
  );
}

function Choice({ name, title: label, options, look, columns, placeholder, unset, along }: Setting) {
  const { settings, change } = useDeviceSettings();
  const code = settings[name] ?? unset;
  const choice = {
    label,
    chosen: code === undefined ? undefined : Number(code),
    onChoose: (chosen: number) => change({ [name]: chosen, ...along?.(chosen) }),
  };
  if (look === 'list') return <SelectField {...choice} choices={options} placeholder={placeholder} />;
  if (look === 'pictures') return <PictureOptions {...choice} options={options} />;
  return <OptionButtons {...choice} options={options} columns={columns} />;
}
