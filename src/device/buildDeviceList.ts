import { AppConfig } from '@/core/AppConfig';
import type { UserProfile } from '@/core/UserProfile';
import { changeDevice, liveEntries, publishDevices, registered } from '@/device/deviceList';
import { type BasicSetting, type DeviceEntry, deviceState, type ShopCard } from '@/device/deviceState';
import { translate } from '@/i18n/Localization';
import { platform } from '@/native/platform';
import { appStore } from '@/store/appStore';
import type { Product, UserDevice } from '@/store/devices/records';
import { pendingFields } from '@/store/pending/saveChoice';
import { Icons } from '@/ui';

/** Learns the names under which the products advertise; an empty catalogue leaves what is known. */
export function learnProductNames(products: readonly Product[] | undefined): void {
  const names = new Map<string, Product>();
  for (const product of products ?? []) {
    if (!Array.isArray(product.bluetoothDeviceName)) continue;
    for (const name of product.bluetoothDeviceName) names.set(name, product);
  }
  if (names.size) deviceState.set('productByBleName', names);
}

/** Makes the list anew from the registered devices. What the link knows of an entry that was there stays. */
export function buildUserDevices(devices: readonly UserDevice[]): void {
  const profile = appStore().getState().ProfileReducer.profileDetails?.data;
  const known = new Map(registered(deviceState.get('userDevices')).map((entry) => [entry.id, entry]));
  const entries = devices
    .filter((device) => mayUse(device, profile))
    .map((device): DeviceEntry => ({ ...(known.get(device._id) ?? beforeLink(device)), ...ofAccount(device) }));
  const list = [...entries, ...shopCards(entries, profile)];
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

/** What the account knows best, also of a device that is linked. */
function ofAccount(device: UserDevice) {
  const { product } = device;
  return {
    id: device._id,
    pic: AppConfig.IMAGE_URL + (product?.image?.[0] ?? ''),
    bluetoothDeviceName: product?.bluetoothDeviceName ?? [],
    text: product?.title ?? '',
    name: device.deviceName ?? '',
    subtext: subtext(product?.slug),
    serialnumber: device.serialNumber || '-',
    isRegisterComplete: device.isRegisterComplete ?? '-',
    isDefault: device.is_default ?? false,
    basicSetting: settingsOf(device._id),
    slug: product?.slug ?? '',
    is_fleet: device.is_fleet,
    product_id: device.productId,
  };
}

/** What this phone's link to a device finds out, as it is until then. The account may have it from another phone. */
function beforeLink(device: UserDevice) {
  return {
    battery: '0%',
    notification: false,
    peripheralName: device.peripheralName ?? '',
    peripheralId: (platform.os === 'ios' ? device.iosSerialNumber : device.androidSerialNumber) ?? '',
    osVersion: device.osVersion ? String(device.osVersion) : '-',
    connected: false,
    // The smart-watch app is never connected from here.
    loading: device.product?.slug !== 'watch',
    deviceInfo: null,
    mtu: 100,
  };
}

function subtext(slug: string | undefined): string {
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
