/*
 * Gathers the device side's functions from many modules, plus a few values of `deviceState`, into
 * one object for screens. `dataContextValue` builds that object anew at each call: its values are
 * read at that moment, while its functions are the same references every time. The module calls it
 * once while loading, drops the values and flattens what is left into `deviceOperations`, which
 * therefore holds nothing that can go stale. The small helpers defined here read or write the
 * shared `deviceState` directly, so what they set shows up in the next object that is built.
 */
import { BLEController } from '@/device/BLEController';
import { searchCourseData, storeCourseData } from '@/device/courses/courseServer';
import {
  _getUserDevices,
  changeDevices,
  disconectDeviceList,
  getUserDevices,
  setDefaultDevice,
  setUserDevices,
} from '@/device/deviceList';
import { updateDeviceSettings } from '@/device/deviceRecord';
import { deviceState, emptySyncLoader, type RoundLoader } from '@/device/deviceState';
import { assignEvent, assignEventAppstate, clearEventState } from '@/device/golfView/eventRegistry';
import { bridgeUpdateDevice, handleBridgeRequest, handleWatchBridgeRequest } from '@/device/golfView/golfViewRequests';
import { sendTeamViewer } from '@/device/golfView/groupRound';
import { connectDevice, connectDeviceManually, disconnectDeviceManually } from '@/device/link/connecting';
import {
  disconnectDevice,
  setDeviceMode,
  setDevieActionButton,
  setDevieBrightness,
  setDevieCenteryDistance,
  setDevieColorMode,
  setDevieEQMode,
  setDevieLanguage,
  setDevieLowPowerMode,
  setDevieTimeFormat,
  setDevieUnit,
  setDravikSetting,
  setKestrinSetting,
} from '@/device/link/devicePrimitives';
import { getBatteryStatus, getDeviceSerialNumber, getDeviceVersion, getDravikInfo } from '@/device/link/deviceReads';
import { submitFullRoundDataToDB } from '@/device/liveRound/submitRound';
import { logEvent, logScreenView, setUserToAnalytics } from '@/device/phone/analytics';
import { startBGService, stopBGService } from '@/device/phone/backgroundService';
import { checkBiometricAvailable, verifyBiometric } from '@/device/phone/biometricSignIn';
import { fetchLocation, hasPermission } from '@/device/phone/location';
import { getCelebrationsType, playMusic, stopMusic } from '@/device/phone/soundPlayer';
import { getHistoryScore } from '@/device/storedRounds/history';
import { checkDravikCourseCount, checkKestrinPlusCourseCount } from '@/device/transfers/course';
import { updateDravikFirmware, updateKestrinplusFirmware } from '@/device/transfers/firmware';
import {
  setupLumoraPFirmwareUpdate,
  slumoraPFirmwareUpdateProgress,
  slumoraPFirmwareUpdateStatus,
} from '@/device/transfers/lumoraFirmware';
import { marketing } from '@/native/marketing';
import { screen } from '@/native/screen';
import { appStore } from '@/store/appStore';
import type { Product } from '@/store/devices/records';

/** The phone's last position, without looking for it. */
const getLocation = () => deviceState.get('lastLocation');
/** The key of the content language, as requests for content send it. */
const getLan = () => appStore().getState().ProfileReducer.defaultLanguage;
const setTournamentCode = (code: string) => deviceState.set('tournamentCode', code);
const setShowRoundStartKestrinModal = (shows: boolean) => deviceState.set('showRoundStartKestrinModal', shows);
/**
 * Takes a whole loader, not a few changed fields: `loading` is required, and the overlay shows
 * only while it is true.
 */
const setRoundLoader = (loader: RoundLoader) => deviceState.set('roundLoader', loader);
const getLatestVersion = async () => '1.0';
/** Keeps the phone's screen on, or lets it sleep again. */
const turnScreen = (stays = false) => screen.stayOn(stays);
/** Keeps how many bytes the link to a device carries at a time. */
const setDeviceMTU = (peripheralId: string, mtu: number) =>
  changeDevices((entry) => entry.peripheralId === peripheralId, { mtu });

/**
 * What `useDataContext()` gives, with the values as they are now. The members and their order are a fixed contract, also
 * where no page of today asks for one; new functions are exported by `index.ts` instead.
 */
export function dataContextValue() {
  // The plain values among these members are snapshots: an object that is kept goes on showing the
  // old `playerStatus` or `bluetoothStatus` until this function is called again. `isDevicePaired`,
  // `notifyKalviyo` and `disconnectAllDevice` are handed over apart from the objects they belong
  // to, so those functions must work without their own object as `this`. Under `DEVICE` several
  // functions go by another name than in their module, for example `getBattery` for
  // `getBatteryStatus`; a search for callers has to look for both.
  return {
    clearState,
    getLocation,
    fetchLocation,
    hasPermission,
    getLan,
    getAvailableBLEName,
    storeCourseData,
    searchCourseData,
    getCelebrationsType,
    checkBiometricAvailable,
    verifyBiometric,
    tournamentCode: deviceState.get('tournamentCode'),
    setTournamentCode,
    showRoundStartKestrinModal: deviceState.get('showRoundStartKestrinModal'),
    setShowRoundStartKestrinModal,
    activeRoundModalButtonStatus: deviceState.get('activeRoundModalButtonStatus'),
    setRoundLoader,
    playMusic,
    stopMusic,
    playerStatus: deviceState.get('playerStatus'),
    setUserToAnalytics,
    logScreenView,
    logEvent,
    setUserDevices,
    getUserDevices,
    _getUserDevices,
    updateDeviceSettings,
    handleBridgeRequest,
    handleWatchBridgeRequest,
    isDevicePaired: BLEController.geClassicStatus,
    disconectDeviceList,
    submitFullRoundDataToDB,
    sendTeamViewer,
    startBGService,
    stopBGService,
    DEVICE: {
      connectDevice,
      disconnectDevice,
      bluetoothStatus: deviceState.get('bluetoothStatus'),
      getSerialNumber: getDeviceSerialNumber,
      getOSVersion: getDeviceVersion,
      getBattery: getBatteryStatus,
      getLatestVersion,
      setColorMode: setDevieColorMode,
      setBrightness: setDevieBrightness,
      setEQMode: setDevieEQMode,
      setLowPowerMode: setDevieLowPowerMode,
      setUnit: setDevieUnit,
      setCenteryDistance: setDevieCenteryDistance,
      setActionButton: setDevieActionButton,
      setLanguage: setDevieLanguage,
      setTimeFormat: setDevieTimeFormat,
      setDeviceMode,
      connectDeviceManually,
      disconnectDeviceManually,
      getHistoryScore,
      updateDravikFirmware,
      setDravikSetting,
      checkDravikCourseCount,
      getDravikInfo,
      turnScreen,
      bridgeUpdateDevice,
      setDeviceMTU,
      notifyKalviyo: marketing.identify,
      setKestrinSetting,
      checkKestrinPlusCourseCount,
      updateKestrinplusFirmware,
      setupLumoraPFirmwareUpdate,
      slumoraPFirmwareUpdateProgress,
      slumoraPFirmwareUpdateStatus,
      setDefaultDevice,
      disconnectAllDevice: BLEController.disconnectAll,
    },
    assignEvent,
    assignEventAppstate,
    clearEventState,
  };
}

/**
 * Picks out the five state values so that the rest holds functions only. A new value in
 * `dataContextValue` has to be named here as well, or `deviceOperations` would keep it for good as
 * it was at loading. This runs while the module loads: the arrow functions above must stay above
 * it, whereas `clearState` and `getAvailableBLEName` may follow because function declarations are
 * hoisted. Both groups end up in one flat object, so a name must not occur both inside and outside
 * `DEVICE`; the one from `DEVICE` would win.
 */
const {
  tournamentCode,
  showRoundStartKestrinModal,
  activeRoundModalButtonStatus,
  playerStatus,
  DEVICE: { bluetoothStatus, ...linkOperations },
  ...operations
} = dataContextValue();

/** What screens can have done on the device side of the app. Its functions last: effects may depend on them. */
export const deviceOperations = { ...operations, ...linkOperations };

/** Forgets what the screens show of the last golfer's devices. */
function clearState(): void {
  // Empties only the list that the screens draw. `liveDevices` stays, so after this
  // `getUserDevices()` gives an empty list while `_getUserDevices()` still gives the entries, and
  // the next `publishDevices` fills both again.
  deviceState.set('userDevices', null);
  // All three flags of this value are false, which hides the overlay of a round sync.
  deviceState.set('syncLoader', emptySyncLoader);
  deviceState.set('playerStatus', false);
}

/**
 * The overloads tie the result to the argument: `true` gives a number, `false` or nothing gives
 * the map from advertised name to product.
 */
function getAvailableBLEName(countOnly: true): number;
function getAvailableBLEName(countOnly?: false): ReadonlyMap<string, Product>;
function getAvailableBLEName(countOnly = false) {
  const names = deviceState.get('productByBleName');
  // Compares with `true` itself, so another truthy argument, such as an event from a press
  // handler, still gets the map. Before the catalogue has arrived the answers are 0 and an empty
  // map.
  return countOnly === true ? names.size : names;
}
