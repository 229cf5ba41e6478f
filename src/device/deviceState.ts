import type { ImageSourcePropType } from 'react-native';
import { createValues, useValue } from '@/core/values';
import type { ActiveRound } from '@/device/liveRound/activeRound';
import type { StartRoundData } from '@/device/liveRound/roundFrame';
import type { AdapterState } from '@/native/bluetooth/types';
import type { PhonePosition } from '@/native/position/types';
import type { Product } from '@/store/devices/records';

/** The two models that store rounds. */
export type HistoryModel = 'dravik' | 'kestrin_plus';

/**
 * A device's settings as the account keeps them. Which keys there are depends on the model; each is a code or a size,
 * and `live_sync` a switch that arrives as true or 1.
 */
export type BasicSetting = Record<string, unknown>;

/** What a Dravik or Kestrin+ tells about itself. */
export type DeviceInfoRecord = {
  mtu: number;
  /** How many courses rest on the device. */
  courseCount: number;
  nandId: string;
  /** The batch number. */
  productId: number;
};

/** The firmware that the server offers: for a Lumora the speaker's and the display's, for the others one. */
export type FirmwareOffer = {
  firmwareVersion?: string;
  firmwareUrl?: string;
  spk_firmwareVersion?: string;
  spk_firmwareUrl?: string;
  lcd_firmwareVersion?: string;
  lcd_firmwareUrl?: string;
};

/** A registered device in the live device list. */
export type DeviceEntry = {
  id: string;
  pic: string;
  bluetoothDeviceName: string[];
  /** The percent followed by "%"; "0%" while not connected. */
  battery: string;
  /** Whether a firmware is offered that the device lacks. */
  notification: boolean;
  text: string;
  name: string;
  subtext: string;
  peripheralName: string;
  /** How this phone's Bluetooth knows the device; empty until it was linked here. */
  peripheralId: string;
  serialnumber: string;
  osVersion: string;
  connected: boolean;
  isRegisterComplete: unknown;
  isDefault: boolean;
  /** A connection is being tried. */
  loading: boolean;
  basicSetting?: BasicSetting;
  slug: string;
  deviceInfo: { deviceInfo?: DeviceInfoRecord; updateAvailable: FirmwareOffer | null } | null;
  mtu: number;
  is_fleet?: unknown;
  product_id?: unknown;
  /** The golfer disconnected it by hand: nothing connects it but the golfer. */
  manually?: boolean;
  isAd?: undefined;
};

/** Stands in the device list for a model that the golfer lacks. */
export type ShopCard = {
  isAd: true;
  showConnectButton: true;
  shopURL: string | undefined;
  pic: ImageSourcePropType;
  text: string;
  subtext: string;
  manually: true;
  isDefault: true;
};

export type DeviceListItem = DeviceEntry | ShopCard;

/** The overlay of a round sync; it shows while one of the three flags is true. */
export type SyncLoader = {
  loading: boolean;
  done: boolean;
  error?: boolean;
  heading1?: string;
  heading2?: string;
  text?: string;
};

/** The overlay of a live watch round; it shows while `loading` is true. */
export type RoundLoader = {
  loading: boolean;
  error?: boolean;
  /** Asks whether to open the round that runs on the watch. */
  reEnterRound?: boolean;
  heading?: string;
  subText?: string;
};

type FirmwarePopup = { visible: boolean; title: string; description: string; device: DeviceEntry | null };

type PendingRoundsPrompt = {
  title: string;
  description: string;
  peripheralId: string;
  peripheralName: string;
};

/** All that one history download brought. */
export type DownloadedHistory = {
  model: HistoryModel;
  /** The `id` of the device's entry. */
  deviceId: string;
  /** The bytes of the score records and of the shot records, without the headers of their frames. */
  scoreBytes: readonly number[];
  shotBytes: readonly number[];
  /** The data frames whole, as the hexadecimal tokens that arrived. */
  scoreFrameLog: readonly string[];
  shotFrameLog: readonly string[];
  /**
   * Deletes on the device what this download read; for when the server has all of it. A device that is out of reach
   * announces the same rounds again at the next connection.
   */
  deleteHistory(): Promise<void>;
  /** Hides the overlay, unless the golfer still waits for another device's rounds. */
  stopWaiting(): void;
};

/** A position with the span, in degrees, of a map around it. */
export type MapPosition = PhonePosition & { latitudeDelta: number; longitudeDelta: number };

export type DeviceValues = {
  /** The device list as callbacks, timers and event handlers read it. Changed through `publishDevices` only. */
  liveDevices: DeviceListItem[] | null;
  /** The same list as the screens draw it. */
  userDevices: DeviceListItem[] | null;
  /** The product behind each advertised Bluetooth name; empty until the catalogue has arrived. */
  productByBleName: ReadonlyMap<string, Product>;
  syncLoader: SyncLoader;
  roundLoader: RoundLoader;
  firmwarePopup: FirmwarePopup;
  pendingRoundsVisible: boolean;
  pendingRoundsPrompt: PendingRoundsPrompt | null;
  /** A Kestrin+ was asked whether it holds rounds, and hasn't been read since. */
  unsyncedQueryPending: boolean;
  bluetoothStatus: { state: AdapterState } | null;
  /** A sound that was started with status reporting is playing. */
  playerStatus: boolean;
  /** The app keeps itself running behind other apps. */
  bgServiceRunning: boolean;
  /** The phone's last position; null once a look for it has failed. */
  lastLocation: MapPosition | null;
  tournamentCode: string;
  showRoundStartKestrinModal: boolean;
  activeRoundModalButtonStatus: boolean;
  /** What a watch told when the round on it began; null when the app wasn't there. */
  startRoundData: StartRoundData | null;
  /** The last round that was read while it ran; its upload waits for the golfer's answer to the round-start modal. */
  finalRoundActiveData: ActiveRound | null;
  /** The team whose round the yes button of `roundLoader` opens. */
  pendingTeamId: string;
};

export const emptySyncLoader: SyncLoader = {
  loading: false,
  done: false,
  error: false,
  heading1: '',
  heading2: '',
  text: '',
};

export const hiddenFirmwarePopup: FirmwarePopup = { visible: false, title: '', description: '', device: null };

/** What the device side of the app knows and shows in this run. */
export const deviceState = createValues<DeviceValues>(() => ({
  liveDevices: null,
  userDevices: null,
  productByBleName: new Map(),
  syncLoader: emptySyncLoader,
  roundLoader: { loading: false, error: false, reEnterRound: false },
  firmwarePopup: hiddenFirmwarePopup,
  pendingRoundsVisible: false,
  pendingRoundsPrompt: null,
  unsyncedQueryPending: false,
  bluetoothStatus: null,
  playerStatus: false,
  bgServiceRunning: false,
  lastLocation: null,
  tournamentCode: '',
  showRoundStartKestrinModal: false,
  activeRoundModalButtonStatus: true,
  startRoundData: null,
  finalRoundActiveData: null,
  pendingTeamId: '',
}));

export function useDeviceValue<Name extends keyof DeviceValues>(name: Name): DeviceValues[Name] {
  return useValue(deviceState, name);
}
