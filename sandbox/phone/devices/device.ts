import { type GattKey, type GattTable, gattTables, inverseOf } from '@/device/link/gatt/tables';
import type { ConnectionRecord, ScanItem, ValueRecord } from '@/native/bluetooth/types';
import type { PlatformValue } from '@/native/platform/types';
import { History } from './history';
import { identityOf, type Model, models } from './models';
import { receiveTransfer } from './receiveTransfer';

export type DeviceOptions = {
  /** In percent. */
  battery?: number;
  /** How many rounds are stored on a Dravik or a Kestrin+. */
  rounds?: number;
  inRange?: boolean;
  refusesLink?: boolean;
  /** After so many history frames the link breaks, once. */
  cutAfter?: number | null;
  /** After so many history frames the device falls silent until it is linked anew, once. */
  silentAfter?: number | null;
};

export type PhoneRadio = {
  readonly os: PlatformValue['os'];
  connection(record: ConnectionRecord): void;
  value(record: ValueRecord): void;
};

/** Milliseconds. */
const TO_LINK = 400;
const TO_ANSWER = 50;
const TO_ANNOUNCE = 300;
const BETWEEN_FRAMES = 20;

/** In bytes: what a link to a device carries at a time, and what it can be made to carry. */
const LINK_SIZE = 100;
const LARGEST_LINK_SIZE = 247;
/** What each write spends of that on its own protocol. */
const WRITE_HEADER = 3;
/** How many courses a device holds when it is sold. */
const SOLD_COURSES = 10;

/** What the settings characteristics set, where the app reports them one by one. */
const settingKeys: Partial<Record<GattKey, string>> = {
  DisplayModeWrite_C: 'theme',
  LowPowerModeC: 'lowPowerMode',
  UnitWrite_C: 'units',
  CenterDistanceOnlyWrite_C: 'centerDistance',
  ActionButtonC: 'actionButton',
  LanguageC: 'language',
  TimeFormatWrite_C: 'timeFormat',
};

/** Where each characteristic lies that isn't a setting. */
const services: Partial<Record<GattKey, keyof GattTable>> = {
  BatteryLevel_C: 'Battery_S',
  OSVersion_C: 'Device_info_S',
  FirmwareVersion_C: 'FirmwareVersion_S',
  SN_C: 'Device_info_S',
  HoleWrite_C: 'GolfDisplay_S',
  History_C: 'History_S',
  Setting_C: 'Setting_S',
  CourseUpdate_C: 'Firmware_Update_S',
  Announcement_C: 'Announcement_S',
  ActiveRound_C: 'ActiveRound_S',
};

const textBytes = (text: string) => Array.from(text, (letter) => letter.charCodeAt(0));
const token = (byte: number) => byte.toString(16).toUpperCase().padStart(2, '0');

export class SimulatedDevice {
  readonly name: string;
  readonly serialNumber: string;
  /** What the app set on it, and the golfer. */
  settings: Record<string, unknown> = {};
  refusesLink = false;
  cutAfter: number | null = null;
  silentAfter: number | null = null;
  /** The stored rounds, and the one that runs. */
  readonly history: History | null;
  /** The firmware and the courses that it was sent. */
  readonly transfers: ReturnType<typeof receiveTransfer> | null;

  private readonly ids: Record<PlatformValue['os'], string>;
  private version: string;
  private charge = 80;
  private isNear = true;
  /** The phone wants a link, whether there is one or not. */
  private isWanted = false;
  private isLinked = false;
  private isSilent = false;
  private linkSize = LINK_SIZE;
  private readonly notifying = new Set<GattKey>();
  private readonly timers = new Set<ReturnType<typeof setTimeout>>();
  private frames: number[][] = [];
  private isSending = false;

  constructor(
    readonly model: Model,
    number: number,
    private readonly radio: PhoneRadio,
    { rounds = 0, ...options }: DeviceOptions,
  ) {
    const { name, slug, osVersion } = models[model];
    const { serialNumber, ...ids } = identityOf(slug, number);
    const storesRounds = model === 'dravik' || model === 'kestrin';
    this.name = name;
    this.version = osVersion;
    this.serialNumber = serialNumber;
    this.ids = ids;
    this.history = storesRounds ? new History(model, rounds) : null;
    this.transfers = storesRounds ? receiveTransfer(model) : null;
    Object.assign(this, options);
  }

  /** By which the phone's Bluetooth knows it. */
  get id(): string {
    return this.ids[this.radio.os];
  }

  get osVersion(): string {
    return this.transfers?.version ?? this.version;
  }

  /** Runs other firmware from now on; a Lumora with a display has one for each of its two parts. */
  install(address: string): void {
    const [, part, version = this.version] = /(?:-(speaker|lcd)-|_)([\d.]+)\.bin$/.exec(address) ?? [];
    const [speaker, display] = this.version.split('/');
    if (part === 'speaker') this.version = `${version}/${display}`;
    else this.version = part ? `${speaker}/${version}` : version;
  }

  get linked(): boolean {
    return this.isLinked;
  }

  get battery(): number {
    return this.charge;
  }

  set battery(percent: number) {
    this.charge = percent;
    this.notify('BatteryLevel_C', [percent]);
  }

  get inRange(): boolean {
    return this.isNear;
  }

  set inRange(isNear: boolean) {
    this.isNear = isNear;
    if (!isNear) this.breakLink();
    else if (this.isWanted) this.link();
  }

  /** Settings change on the device. It reports them also when it was the app that changed them. */
  change(settings: Record<string, unknown>): void {
    Object.assign(this.settings, settings);
    if (this.history) {
      const { live_sync: _, ...reported } = this.settings;
      this.notify('Setting_C', Object.values(reported).map(Number), reported);
      return;
    }
    for (const [key, setting] of Object.entries(settingKeys)) {
      if (setting in settings) this.notify(key as GattKey, [Number(settings[setting])]);
    }
  }

  /** The golfer starts a round on the device. */
  startRound({ holesPlayed = 1, roundId = 700_001 } = {}): void {
    if (this.history) this.sendFrames(this.history.start(holesPlayed, roundId));
  }

  finishRound(): void {
    if (this.history) this.sendFrames(this.history.finish());
  }

  /** Reports a value, if the app listens for it. */
  notify(key: GattKey, bytes: readonly number[], dictionary?: Record<string, unknown>): void {
    if (this.notifying.has(key)) this.report(this.table[key] as string, bytes, dictionary);
  }

  // What follows is the phone's side of the link.

  get scanItem(): ScanItem {
    return {
      peripheralName: this.name,
      peripheralId: this.id,
      serialNo: this.serialNumber,
      peripheralStatus: this.isLinked ? 'connected' : 'disconnected',
    };
  }

  /**
   * A device that is out of range is linked once it comes back, unless the phone gives up first. One that is linked
   * already reports its link anew.
   */
  link(): void {
    this.isWanted = true;
    this.later(TO_LINK, () => {
      if (!this.isWanted || !this.isNear) return;
      this.isLinked ||= !this.refusesLink;
      this.isWanted = this.isLinked;
      this.reportLink();
    });
  }

  unlink(): void {
    this.isWanted = false;
    this.later(TO_ANSWER, () => this.breakLink());
  }

  breakLink(): void {
    if (!this.isLinked) return;
    this.lose();
    this.reportLink();
  }

  /** The link ends without a word, as when the phone's adapter goes off. */
  lose(): void {
    for (const timer of this.timers) clearTimeout(timer);
    this.timers.clear();
    this.notifying.clear();
    this.frames = [];
    this.isSending = false;
    this.isWanted = false;
    this.isLinked = false;
    this.isSilent = false;
    this.linkSize = LINK_SIZE;
    this.transfers?.interrupt();
  }

  /** Has this link carry as much at a time as the phone wants, if it can; 0 without a link. */
  agreeOnSize(wanted: number): number {
    if (!this.isLinked) return 0;
    this.linkSize = Math.min(wanted, LARGEST_LINK_SIZE);
    return this.linkSize;
  }

  listen(service: string, characteristics: readonly string[]): void {
    for (const characteristic of characteristics) {
      const key = this.keyOf(service, characteristic);
      if (!key || this.notifying.has(key)) continue;
      this.notifying.add(key);
      if (key === 'History_C') this.later(TO_ANNOUNCE, () => this.sendFrames(this.history?.announce()));
    }
  }

  read(service: string, characteristic: string): void {
    const bytes = this.valueOf(this.keyOf(service, characteristic));
    if (bytes) this.later(TO_ANSWER, () => this.report(characteristic, bytes));
  }

  /** What is longer than the link carries arrives cut. */
  write(service: string, characteristic: string, sent: readonly number[]): void {
    const key = this.keyOf(service, characteristic);
    if (!key) return;
    const bytes = sent.slice(0, this.linkSize - WRITE_HEADER);
    if (key === 'History_C') {
      // A new command ends what the last one asked for.
      this.frames = [];
      this.sendFrames(this.history?.obey(bytes));
    }
    if (key === 'CourseUpdate_C') this.transfers?.write(characteristic, Uint8Array.from(bytes));
    const setting = settingKeys[key];
    if (setting) this.later(TO_ANSWER, () => this.change({ [setting]: bytes.at(-1) }));
  }

  writeSettings(service: string, characteristic: string, settings: object): void {
    if (this.keyOf(service, characteristic) !== 'Setting_C') return;
    this.later(TO_ANSWER, () => this.change({ ...settings }));
  }

  private get table(): GattTable {
    return gattTables[this.radio.os][models[this.model].table];
  }

  /** The characteristic that the phone means, if it can be reached; an iPhone names no service. */
  private keyOf(service: string, characteristic: string): GattKey | undefined {
    if (!this.isLinked || this.isSilent) return undefined;
    const key = inverseOf(this.table).get(characteristic);
    if (!key || this.radio.os === 'ios') return key;
    const home = this.table[services[key] ?? 'GolfDisplaySettingS'];
    return home?.toUpperCase() === service.toUpperCase() ? key : undefined;
  }

  private valueOf(key: GattKey | undefined): number[] | undefined {
    switch (key) {
      case 'BatteryLevel_C':
        return [this.charge];
      case 'OSVersion_C':
      case 'FirmwareVersion_C':
        return textBytes(this.osVersion);
      case 'SN_C':
        return textBytes(this.serialNumber);
      case 'Setting_C':
        return this.information();
      case 'ActiveRound_C':
        return [this.history?.live ? 1 : 0];
    }
  }

  /** What a Dravik tells about itself; a Kestrin+ puts 17 bytes before it. */
  private information(): number[] {
    const record = new DataView(new ArrayBuffer(36));
    record.setUint16(4, LARGEST_LINK_SIZE, true);
    record.setUint16(6, SOLD_COURSES + (this.transfers?.courses.length ?? 0), true);
    for (const [index, byte] of textBytes(this.serialNumber.slice(-16)).entries()) record.setUint8(16 + index, byte);
    record.setUint16(32, this.model === 'kestrin' ? 501 : 401, true);
    return [...(this.model === 'kestrin' ? Array(17).fill(0) : []), ...new Uint8Array(record.buffer)];
  }

  private sendFrames(frames: readonly number[][] = []): void {
    if (!this.notifying.has('History_C')) return;
    this.frames.push(...frames);
    if (!this.isSending) this.sendNextFrame();
  }

  private sendNextFrame(): void {
    this.isSending = this.frames.length > 0;
    if (!this.isSending) return;
    this.later(BETWEEN_FRAMES, () => {
      const frame = this.frames.shift();
      if (frame) {
        this.notify('History_C', frame);
        if (this.isDue('cutAfter')) return this.breakLink();
        if (this.isDue('silentAfter')) this.isSilent = true;
      }
      this.sendNextFrame();
    });
  }

  private isDue(fault: 'cutAfter' | 'silentAfter'): boolean {
    const left = this[fault];
    if (left === null) return false;
    this[fault] = left > 1 ? left - 1 : null;
    return left <= 1;
  }

  private later(milliseconds: number, happen: () => void): void {
    const timer = setTimeout(() => {
      this.timers.delete(timer);
      happen();
    }, milliseconds);
    this.timers.add(timer);
  }

  private reportLink(): void {
    const status = this.isLinked ? 'connected' : 'disconnected';
    this.radio.connection({
      peripheralId: this.id,
      peripheralName: this.name,
      ...(this.radio.os === 'ios' ? { peripheralStatus: status } : { value: status }),
    });
  }

  private report(characteristicId: string, bytes: readonly number[], dictionary?: Record<string, unknown>): void {
    if (!this.isLinked || this.isSilent) return;
    const tokens = bytes.map(token);
    this.radio.value({
      peripheralId: this.id,
      peripheralName: this.name,
      characteristicId,
      value: tokens.join(''),
      valueArray: tokens.join(' '),
      ...(dictionary && { dictionary }),
    });
  }
}
