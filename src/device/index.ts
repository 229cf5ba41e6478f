/*
 * The door of the device side: screens and the social side import from here alone. `deviceOperations` has what can be done.
 * What shows a component reads with `useDevice`, `useDevices` and `useDeviceValue`, a plain function with `deviceState`.
 * What none of them has stands here by name.
 */

export { BLEController } from '@/device/BLEController';
export { type CourseInfo, getCourseInfo } from '@/device/courses/courseInfo';
export { coursesNearby, findNearByCourse, nineHoleCoursesNearby, searchCourses } from '@/device/courses/courses';
export { type CourseTee, type CourseTees, courseTees, teePosition } from '@/device/courses/tees';
export { DataContextProvider } from '@/device/DataContextProvider';
export { deviceOperations } from '@/device/dataContext';
export type {
  BasicSetting,
  DeviceEntry,
  DeviceInfoRecord,
  DeviceListItem,
  FirmwareOffer,
} from '@/device/deviceState';
export { deviceState, useDeviceValue } from '@/device/deviceState';
export { sendTeamViewer } from '@/device/golfView/groupRound';
export { hasGameStep, openNewRound, type RoundSetUp } from '@/device/golfView/newRound';
export { golfViewer, openGolfView } from '@/device/golfView/openGolfView';
export {
  type EndedRound,
  endPausedRound,
  findPausedRound,
  mayOpenRound,
  resumeRound,
  useIsRoundEnding,
} from '@/device/golfView/pausedRound';
export { openSavedHole } from '@/device/golfView/savedRound';
export { changeDeviceSettings, withLinkedScoring } from '@/device/link/deviceSettings';
export { enlargePackets } from '@/device/link/packetSize';
export type { StartRoundData } from '@/device/liveRound/roundFrame';
export { credentialField, keepBiometricGolfer, useBiometricSignIn } from '@/device/phone/biometricSignIn';
export { pendingRoundsAnswer } from '@/device/storedRounds/pendingRounds';
export { updaterReports } from '@/device/transfers/lumoraFirmware';
export { rejoinTransfer, transferStatus } from '@/device/transfers/runningTransfers';
export { useDataContext } from '@/device/useDataContext';
export { useDevice, useDevices } from '@/device/useDevice';
