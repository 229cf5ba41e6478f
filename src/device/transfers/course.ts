import { postApiGolf } from '@/api/courseData';
import { base64ToBytes } from '@/core/base64';
import { changeDevice, findDevice } from '@/device/deviceList';
import { getDravikInfo, getKestrinPlusInfo } from '@/device/link/deviceReads';
import { courseHeader } from '@/device/transfers/header';
import { refuseDuringRound, withImageLink } from '@/device/transfers/imageLink';
import { runTransfer, type TransferReports, transferStatus } from '@/device/transfers/runningTransfers';
import { sendImage } from '@/device/transfers/sendImage';

type CourseUpdate = {
  id_course: string | number;
  /** How many courses the device says that it holds. This and the number are missing while it wasn't read. */
  deviceCourseCount?: number;
  serialNumber?: string;
};

type CourseData = {
  id_course?: string | number;
  totalCourses?: number | string;
  glfCourse?: { glf?: string; index?: number };
  bCustom?: number;
};

/** How often the service may bring its list of the device's courses in line with the device. */
const RESTORES = 3;

/** Puts a course on a device. Mind the callbacks: those of the firmware come the other way round. */
export async function checkDravikCourseCount(
  peripheralId: string,
  name: string,
  update: CourseUpdate,
  progressCb: (packet: number, of: number) => void,
  statusCb: (status: number) => void,
): Promise<void> {
  const transfer = {
    kind: 'course',
    item: update.id_course,
    reports: { status: statusCb, progress: progressCb },
  } as const;
  const countBefore = courseCount(peripheralId);
  const transmit = async ({ status, progress }: TransferReports) => {
    // The course before this one, for which it may have waited, counts.
    const count = courseCount(peripheralId);
    const deviceCourseCount = count === countBefore ? update.deviceCourseCount : count;
    const course = await courseFor(peripheralId, name, { ...update, deviceCourseCount });
    const id = Number(course.id_course);
    const file = base64ToBytes(course.glfCourse?.glf ?? '');
    if (Number.isNaN(id) || !file.length) throw new Error(`The course ${course.id_course} came without number or file`);
    status(transferStatus.running);
    await withImageLink(peripheralId, name, 'usual', async (link) => {
      const index = Number(course.glfCourse?.index);
      await link.write(courseHeader(file, { id, index, isCustom: course.bCustom === 1 }));
      await sendImage(link, file, progress);
      // The last packet may not have arrived.
      if (!link.isUp()) throw new Error('The link went down at the end');
    });
  };
  await runTransfer(peripheralId, transfer, transmit, () => countCourses(peripheralId, name));
}

/** How many courses the device held when it was last read. */
const courseCount = (peripheralId: string) => findDevice({ peripheralId })?.deviceInfo?.deviceInfo?.courseCount;

/** The next course needs to know how many the device holds now. */
async function countCourses(peripheralId: string, name: string): Promise<void> {
  const readInfo = findDevice({ peripheralId })?.slug === 'dravik' ? getDravikInfo : getKestrinPlusInfo;
  const info = await readInfo(peripheralId, name);
  const entry = findDevice({ peripheralId });
  if (info && entry)
    changeDevice(entry.id, { deviceInfo: { updateAvailable: null, ...entry.deviceInfo, deviceInfo: info } });
}

export const checkKestrinPlusCourseCount = checkDravikCourseCount;

/** The course as the service has it for this device, once both agree on how many courses the device holds. */
async function courseFor(peripheralId: string, name: string, update: CourseUpdate): Promise<CourseData> {
  const { id_course, deviceCourseCount, serialNumber } = update;
  for (let restores = 0; ; restores++) {
    await refuseDuringRound(peripheralId, name);
    const course = await ask('DeviceCourseDataDetailsPublic', { id_course, serialNumber });
    if (Number(course.totalCourses) === deviceCourseCount) return course;
    if (restores === RESTORES) throw new Error('The service and the device hold different courses');
    await ask('CourseSyncIndexRestorePublic', { courseCount: deviceCourseCount, serialNumber });
  }
}

async function ask(operation: string, about: object): Promise<CourseData> {
  const { data } = await postApiGolf(operation, about);
  const answer = data as CourseData | null;
  if (!answer?.id_course) throw new Error(`${operation} gave no course`);
  return answer;
}
