import { SocketSservice } from '@/api/SocketSservice';
import { type DeviceEntry, type DeviceListItem, deviceState } from '@/device/deviceState';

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

/** Without the shop cards. */
export function registered(list: readonly DeviceListItem[] | null): DeviceEntry[] {
  return (list ?? []).filter((item): item is DeviceEntry => !item.isAd);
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

/** Takes a battery level that a linked device gave; an unreadable one is 0 and changes nothing. */
export function takeBatteryLevel(id: string, level: number | string): void {
  if (!Number(level) || !findDevice({ id, connected: true })) return;
  changeDevice(id, { battery: `${level}%`, loading: false });
  SocketSservice.emit(SocketSservice.events.deviceStatus, { user_device_id: id, battery_status: String(level) });
}
