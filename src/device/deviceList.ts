import { SocketSservice } from '@/api/SocketSservice';
import { AppConfig } from '@/core/AppConfig';
import type { UserProfile } from '@/core/UserProfile';
import {
  appStore,
  type BasicSetting,
  type DeviceEntry,
  type DeviceListItem,
  deviceState,
  type ShopCard,
} from '@/device/deviceState';
import { translate } from '@/i18n/Localization';
import type { WatchBridgeRequest } from '@/native/golfView/reports';
import { platform } from '@/native/platform';
import type { DeviceChanges, Product, UserDevice } from '@/store/devices/records';
import { devicesActions } from '@/store/devices/slice';
import { keepChoice, pendingFields } from '@/store/pending/saveChoice';
import { Icons } from '@/ui';

/** The list as it is now, without the shop cards. */
export function liveEntries(): DeviceEntry[] {
  return registered(deviceState.get('liveDevices'));
}

export function findDevice(matches: Partial<DeviceEntry>): DeviceEntry | undefined {
  return liveEntries().find((entry) =>
    Object.entries(matches).every(([field, value]) => value && entry[field as keyof DeviceEntry] === value),
  );
}

/** Every change of the list ends here, so that callbacks and screens see the same one. */
export function publishDevices(list: DeviceListItem[]): void {
  deviceState.set('liveDevices', list);
  deviceState.set('userDevices', list);
}

/** Changes all entries that `concerns` picks, and tells the screens once. */
export function changeDevices(concerns: (entry: DeviceEntry) => boolean, changes: Partial<DeviceEntry>): void {
  const list = deviceState.get('liveDevices') ?? [];
  if (!registered(list).some(concerns)) return;
  publishDevices(list.map((item) => (!item.isAd && concerns(item) ? { ...item, ...changes } : item)));
}

export function changeDevice(id: string, changes: Partial<DeviceEntry>): void {
  changeDevices((entry) => entry.id === id, changes);
}

function registered(list: readonly DeviceListItem[] | null): DeviceEntry[] {
  return (list ?? []).filter((item): item is DeviceEntry => !item.isAd);
}

/** Learns the names under which the products advertise; an empty catalogue leaves what is known. */
export function learnProductNames(products: readonly Product[] | undefined): void {
  const names = new Map<string, Product>();
  for (const product of products ?? []) {
    if (!Array.isArray(product.bluetoothDeviceName)) continue;
    for (const name of product.bluetoothDeviceName) names.set(name, product);
  }
  if (names.size) deviceState.set('productByBleName', names);
}

/** Makes the list anew from the registered devices. Of an entry that was there only what the account keeps changes. */
export function buildUserDevices(devices: readonly UserDevice[]): void {
  const profile = appStore().getState().ProfileReducer.profileDetails?.data;
  const known = new Map(registered(deviceState.get('userDevices')).map((entry) => [entry.id, entry]));
  const entries: DeviceListItem[] = devices
    .filter((device) => mayUse(device, profile))
    .map((device) => {
      const entry = known.get(device._id);
      return {
        ...(entry ?? newEntry(device)),
        isDefault: device.is_default ?? false,
        basicSetting: settingsOf(device._id),
      };
    });
  const list = [...entries, ...shopCards(registered(entries), profile)];
  const watch = list.find((item) => !item.isAd && item.slug === 'watch');
  publishDevices(watch ? [...list.filter((item) => item !== watch), watch] : list);
}

function mayUse({ product }: UserDevice, profile: UserProfile | undefined): boolean {
  switch (product?.slug) {
    case 'watch':
      return platform.os === 'ios';
    case 'lumora_p2':
      return !!profile?.enable_lumora_plus_2;
    case 'kestrin_plus':
      return !!profile?.enable_kestrin_plus;
    default:
      return true;
  }
}

function newEntry(device: UserDevice): Omit<DeviceEntry, 'isDefault'> {
  const { product } = device;
  const slug = product?.slug ?? '';
  return {
    id: device._id,
    pic: AppConfig.IMAGE_URL + (product?.image?.[0] ?? ''),
    bluetoothDeviceName: product?.bluetoothDeviceName ?? [],
    battery: '0%',
    notification: false,
    text: product?.title ?? '',
    name: device.deviceName ?? '',
    subtext: subtext(slug),
    peripheralName: device.peripheralName ?? '',
    peripheralId: (platform.os === 'ios' ? device.iosSerialNumber : device.androidSerialNumber) ?? '',
    serialnumber: device.serialNumber || '-',
    osVersion: device.osVersion ? String(device.osVersion) : '-',
    connected: false,
    isRegisterComplete: device.isRegisterComplete ?? '-',
    // The smart-watch app is never connected from here.
    loading: slug !== 'watch',
    slug,
    deviceInfo: null,
    mtu: 100,
    is_fleet: device.is_fleet,
    product_id: device.productId,
  };
}

/** What the account has, with what the golfer has chosen since. */
function settingsOf(id: string): BasicSetting {
  return { ...appStore().getState().DevicesReducer.savedSettings?.[id], ...pendingFields(id) };
}

/** To be called whenever golfers have chosen something, and when it is through. */
export function showSettings(): void {
  for (const { id, basicSetting = {} } of liveEntries()) {
    const settings = settingsOf(id);
    if (differs(settings, basicSetting)) changeDevice(id, { basicSetting: settings });
  }
}

export function differs(one: BasicSetting, other: BasicSetting): boolean {
  return Object.keys({ ...one, ...other }).some((key) => String(one[key]) !== String(other[key]));
}

function subtext(slug: string): string {
  switch (slug) {
    case 'dravik':
      return translate('SMART MAGNETIC GPS DISPLAY');
    case 'kestrin_plus':
      return translate('smart golf watch');
    case 'watch':
      return 'APPLE WATCH GAME APP';
    default:
      return translate('smart magnetic gps speaker');
  }
}

/** The models that the golfer lacks and may have. */
function shopCards(entries: readonly DeviceEntry[], profile: UserProfile | undefined): ShopCard[] {
  const speaker = translate('smart magnetic gps speaker');
  const models = [
    { slug: 'lumora_p', offered: true, shop: 'lumora_plus_webpage_url', pic: Icons.devices, text: 'Lumora+' },
    {
      slug: 'lumora_p2',
      offered: profile?.enable_lumora_plus_2,
      shop: 'lumora_plus2_webpage_url',
      pic: Icons.devices,
      text: 'Lumora+2',
    },
    {
      slug: 'dravik',
      offered: true,
      shop: 'dravik_webpage_url',
      pic: Icons.dravikDevice,
      text: 'Dravik',
      subtext: 'SMART MAGNETIC GPS DISPLAY',
    },
    {
      slug: 'kestrin_plus',
      offered: profile?.enable_kestrin_plus === true,
      shop: 'kestrin_plus_webpage_url',
      pic: Icons.kestrin,
      text: 'Kestrin+',
      subtext: translate('smart golf watch'),
    },
    {
      slug: 'lumora_go',
      offered: profile?.controls?.display_lumora_go === 'yes',
      shop: 'lumora_go_webpage_url',
      pic: Icons.lumoraGO,
      text: 'Lumora GO',
    },
  ];
  return models
    .filter(({ slug, offered }) => offered && !entries.some((entry) => entry.slug === slug))
    .map(({ shop, pic, text, subtext = speaker }) => ({
      isAd: true,
      showConnectButton: true,
      shopURL: profile?.settings?.[shop] as string | undefined,
      pic,
      text,
      subtext,
      manually: true,
      isDefault: true,
    }));
}

type AsList<Hide> = Hide extends false ? DeviceListItem[] : DeviceEntry[];

/** How screens and callbacks ask for devices: as a list or by id, with or without shop cards, all or the default ones. */
type DeviceQuery = {
  (asMap: true, hideShopItems?: boolean, defaultOnly?: boolean): Record<string, DeviceEntry>;
  <Hide extends boolean = true>(asMap?: false, hideShopItems?: Hide, defaultOnly?: boolean): AsList<Hide>;
};

function queryOf(name: 'liveDevices' | 'userDevices'): DeviceQuery {
  function query(asMap = false, hideShopItems = true, defaultOnly = false) {
    const list = deviceState.get(name) ?? [];
    const asked = (hideShopItems ? registered(list) : list).filter((item) => !defaultOnly || item.isDefault);
    return asMap ? Object.fromEntries(registered(asked).map((entry) => [entry.id, entry])) : asked;
  }
  return query as DeviceQuery;
}

/** Answers from the list that the screens draw. */
export const getUserDevices = queryOf('userDevices');
/** Answers from the list as it is now: the one to use in callbacks. */
export const _getUserDevices = queryOf('liveDevices');

export function setUserDevices(list: readonly DeviceListItem[] | null | undefined): void {
  const connected = new Map(liveEntries().map((entry) => [entry.id, entry.connected]));
  publishDevices(
    (list ?? []).map((item) =>
      item.isAd ? { ...item } : { ...item, connected: item.connected ?? connected.get(item.id) ?? true },
    ),
  );
}

/** Takes a device out of all automatic connecting before its link is cut. */
export function disconectDeviceList(id: string, callback: () => void = () => undefined): void {
  changeDevice(id, { manually: true, battery: '0%', connected: false, loading: false });
  callback();
}

/** Makes a device the default one of its model. */
export function setDefaultDevice({ _id, slug }: { _id: string; slug: string }): void {
  publishDevices(
    (deviceState.get('liveDevices') ?? []).map((item) => {
      if (item.isAd) return item;
      return { ...item, isDefault: item.id === _id || (item.slug !== slug && item.isDefault) };
    }),
  );
}

/** Changes settings of a device for good, though it or the server can't be reached now. */
export function updateDeviceSettings(id: string, changes: BasicSetting): void {
  keepChoice(id, changes);
}

function updateRecord(id: string, data: DeviceChanges): void {
  appStore().dispatch(devicesActions.updateDeviceDataRequest({ id, data }));
}

/** Tells the server under which name and id this phone's Bluetooth knows the device. */
export function updateDeviceInformation(id: string, peripheralId: string, name: string): void {
  const field = platform.os === 'ios' ? 'iosSerialNumber' : 'androidSerialNumber';
  updateRecord(id, { ...(name && { peripheralName: name }), ...(peripheralId && { [field]: peripheralId }) });
}

export function updateOSInformation(id: string, osVersion: string): void {
  updateRecord(id, { osVersion });
}

export function updateDeviceBatchIDVal(id: string, { productId }: { productId?: number }): void {
  updateRecord(id, productId ? { batch_no: productId } : {});
}

/** Takes a battery level that a linked device gave; an unreadable one is 0 and changes nothing. */
export function takeBatteryLevel(id: string, level: number | string): void {
  if (!Number(level) || !findDevice({ id, connected: true })) return;
  changeDevice(id, { battery: `${level}%`, loading: false });
  SocketSservice.emit(SocketSservice.events.deviceStatus, { user_device_id: id, battery_status: String(level) });
}

export function handleWatchBridgeRequest({ action, data }: WatchBridgeRequest): void {
  const watch = findDevice({ slug: 'watch' });
  if (!watch) return;
  if (action === 'watch_connection') changeDevice(watch.id, { connected: data === 1 });
  if (action === 'watch_battery') changeDevice(watch.id, { battery: `${Number.parseInt(String(data), 10) || 0}%` });
  if (action === 'watch_osVersion') changeDevice(watch.id, { osVersion: data ? String(data) : '-' });
}
