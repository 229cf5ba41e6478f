/** The state of the phone's Bluetooth adapter, in the platform's words. */
export type AdapterState = 'poweredOn' | 'poweredOff' | 'unknown' | 'unsupported' | 'unauthorized';

export type AdapterRecord = { state: AdapterState };

/** A link that came up or went down: "connected" stands in `value` on Android, in `peripheralStatus` on an iPhone. */
export type ConnectionRecord = {
  peripheralId: string;
  /** May be empty. */
  peripheralName: string;
  value?: string;
  peripheralStatus?: string;
};

/** A value that a device told, whether it was asked or not. */
export type ValueRecord = {
  peripheralId: string;
  peripheralName: string;
  /** Letter for letter the text under which the app knows the characteristic. */
  characteristicId: string;
  /** The bytes in hexadecimal digits: "015F". */
  value: string;
  /** The same bytes with blanks between them: "01 5F". */
  valueArray: string;
  /** The device's settings by name, when it reports a change of them. */
  dictionary?: Record<string, unknown>;
};

/** A device that a scan found. */
export type ScanItem = { peripheralName: string; peripheralId: string; serialNo: string; peripheralStatus: string };

type BluetoothEvents = {
  connection(record: ConnectionRecord): void;
  adapter(record: AdapterRecord): void;
  value(record: ValueRecord): void;
};

/** How each platform knows a device, its service and its characteristic. An iPhone finds the service by itself. */
type Place = [peripheralId: string, service: string, characteristic: string];

/**
 * The platform's Bluetooth module. Devices are known by the platform's own id for them; what they do is told by events.
 * An undefined answer comes from a platform side that can't be asked.
 */
export type Bluetooth = {
  start(): void;
  listen(events: BluetoothEvents): () => void;
  /** Android only: the permission to find devices nearby. */
  askPermission(): Promise<boolean>;
  adapterState(): Promise<AdapterState>;
  /** Android only. */
  turnOn(): void;

  scan(): Promise<ScanItem[]>;
  /** The event of the link follows also when there was one already. */
  connect(peripheralId: string): void;
  /** Android only: stops trying. */
  abandonConnect(peripheralId: string): void;
  /** iPhone only. */
  linkStatus(peripheralId: string): Promise<{ peripheralName: string; peripheralStatus: string }>;
  /** Android answers here, an iPhone with the event of the link. */
  disconnect(peripheralId: string): Promise<{ peripheralId: string } | undefined>;
  disconnectAll(): void;
  /** The size in which the link carries values; 0 when the platform doesn't know. An iPhone chooses it alone. */
  negotiateSize(peripheralId: string, wanted: number): Promise<number>;
  /** The names of the speakers to which the phone sends its sound. */
  audioLinks(): Promise<string[]>;

  read(...place: Place): void;
  /** Writes a whole number, given as text. */
  write(...call: [...Place, value: string]): void;
  writeBytes(...call: [...Place, bytes: readonly number[], withResponse: boolean]): void;
  writeDravikSettings(...call: [...Place, settings: object]): void;
  writeKestrinSettings(...call: [...Place, settings: object]): void;
  /** iPhone only: the module writes the time itself. */
  writeTime(...place: Place): void;
  /** The module finds out the weather itself. */
  writeKestrinWeather(peripheralId: string): void;
  notify(peripheralId: string, service: string, characteristics: string | readonly string[]): void;

  /** Android only: tells which device of the account has this id. */
  rememberAddress(userDeviceId: string, peripheralId: string): void;
  /** Android only: lets the module's events reach the screens as they are now. */
  refreshContext(): void;
};
