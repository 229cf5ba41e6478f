import type { PlatformValue } from '@/native/platform/types';

type Os = PlatformValue['os'];

/** Services and characteristics by key. Keys that end in "_S" or "S" name services. */
export type GattTable = Record<keyof ReturnType<typeof displayKeys> | keyof ReturnType<typeof customKeys>, string> & {
  /** Only on Android: an iPhone reads without naming the service. */
  Device_info_S?: string;
  OSVersion_S?: string;
  BrightnessWrite_C?: string;
  EQMode_C?: string;
};

export type GattKey = keyof GattTable;

/** A number of the Bluetooth standard, as each platform writes it. */
const standard = (os: Os, number: string) => (os === 'ios' ? number : `0000${number}-0000-1000-8000-00805F9B34FB`);

/** What all models have: the settings of the display, and what every Bluetooth device tells. */
function displayKeys(os: Os) {
  return {
    UnitWrite_C: '5BB4ACFA-65D2-990E-3E17-634917034EC7',
    TimeFormatWrite_C: 'C01969E7-C39F-FA5D-6C02-C4C2D9B27FD0',
    DisplayModeWrite_C: '4EF01123-C5A2-26B6-76BD-64FA6FC9629A',
    CenterDistanceOnlyWrite_C: '9B5F5747-1535-631B-776F-D7F8D1D7F6D8',
    LowPowerModeC: 'CA745079-0185-4D11-8AF9-407719A9DD9A',
    ActionButtonC: 'FAACF1F6-7A6A-49C1-B5D2-5884AEEF3C51',
    SinglePressC: 'A024CD9E-D51B-4101-B940-F3EB13192701',
    LanguageC: '9B5F5747-1535-631B-776F-D7F8D1D7F6D9',
    DeviceModeChange_C: '39226DAF-EC3E-63DF-F46C-F6A6EEB5CE46',
    BatteryLevel_C: standard(os, '2A19'),
    OSVersion_C: standard(os, '2A26'),
    SN_C: standard(os, '2A25'),
    DateTime_C: '2A2B',
    HoleWrite_C: '8557C794-6067-1594-CE55-D96D5C9B31C1',
    ...(os === 'ios' && { OSVersion_S: '2A27' }),
    Battery_S: standard(os, '180F'),
    GolfDisplay_S: '13094283-3BB4-12EE-9F21-F5CB37B3472A',
    GolfDisplaySettingS: '3BCF9CAC-74D1-72D5-029D-58E1251F2682',
    // The phones' module takes services in either letter case.
    ...(os === 'android' && { Device_info_S: '0000180a-0000-1000-8000-00805f9b34fb' }),
  };
}

/** The service that a Dravik and a Kestrin+ add: all its texts but one begin with `head` and end with `tail`. */
function customKeys(os: Os, head: string, tail: string) {
  const service = `${head}0-${tail}`;
  return {
    History_C: `${head}5-${tail}`,
    Firmware_Update_C: `${head}1-${tail}`,
    Setting_C: `${head}3-${tail}`,
    CourseUpdate_C: `${head}1-${tail}`,
    FirmwareVersion_C: standard(os, '2A26'),
    Announcement_C: `${head}2-${tail}`,
    ActiveRound_C: `${head}A-${tail}`,
    History_S: service,
    Firmware_Update_S: service,
    FirmwareVersion_S: '0000180A-0000-1000-8000-00805F9B34FB',
    Announcement_S: service,
    Setting_S: service,
    ActiveRound_S: service,
  };
}

function tablesFor(os: Os) {
  const Lumora_P = displayKeys(os);
  const Lumora_P2 = {
    ...Lumora_P,
    BrightnessWrite_C: 'B4749B25-F356-8D15-5278-ABF4E421FD1D',
    EQMode_C: 'E172E609-F480-4BE5-A950-7009D07ED296',
  };
  const Lumora_Go = {
    ...Lumora_P,
    SinglePressC: '2E31421D-B466-4113-A1F7-B037EEA994A6',
    GolfDisplaySettingS: 'BCE91FCB-709A-4851-93A3-0DF96DC218F3',
  };
  const Dravik_P = { ...Lumora_P, ...customKeys(os, '2EB78B3', '4DFF-419E-97D0-6E4BF9E46754') };
  const Kestrin_P = {
    ...Lumora_P,
    ...(os === 'android' && { Device_info_S: standard(os, '180A'), OSVersion_S: '2A27' }),
    ...customKeys(os, 'D2D572D', '623E-494D-8C91-04FD603D3267'),
  };
  // Only code that knows its device to be a Dravik or a Kestrin+ asks for the keys that the speakers lack.
  return { Lumora_P, Lumora_P2, Lumora_Go, Dravik_P, Kestrin_P } as Record<TableName, GattTable>;
}

export type TableName = 'Lumora_P' | 'Lumora_P2' | 'Lumora_Go' | 'Dravik_P' | 'Kestrin_P';

export const gattTables: Record<Os, Record<TableName, GattTable>> = {
  android: tablesFor('android'),
  ios: tablesFor('ios'),
};

/** Which key a characteristic has, by its text. Where two keys share a text, the later one holds. */
export function inverseOf(table: GattTable): ReadonlyMap<string, GattKey> {
  return new Map(Object.entries(table).map(([key, text]) => [text, key as GattKey]));
}

const tableBySlug: Record<string, TableName> = {
  lumora_p: 'Lumora_P',
  lumora_p2: 'Lumora_P2',
  lumora_go: 'Lumora_Go',
  dravik: 'Dravik_P',
  kestrin_plus: 'Kestrin_P',
};

export const tableNameOf = (slug: string): TableName => tableBySlug[slug] ?? 'Lumora_P';
