import { useState } from 'react';
import type { Course } from '@/core/defaultCourse';
import { type DeviceEntry, type DeviceInfoRecord, type deviceOperations, useDevice } from '@/device';
import { EndRoundDialog } from '@/screens/devices/updates/EndRoundDialog';
import { UpdatePage } from '@/screens/devices/updates/UpdatePage';
import { useTransfer } from '@/screens/devices/updates/useTransfer';
import { CourseList } from '@/screens/round/courses/CourseList';
import { Colors, Icons, MainButton, OpeningField } from '@/ui';

type CourseUpdateProps = {
  /** As they were when the page was opened. */
  data: DeviceEntry | undefined;
  deviceInfo: DeviceInfoRecord | undefined;
  sendCourse: typeof deviceOperations.checkDravikCourseCount;
};

/** The page that puts the course which the golfer picks on a Dravik or a Kestrin+. */
export function CourseUpdate({ data, deviceInfo, sendCourse }: CourseUpdateProps) {
  const device = useDevice(data?.id) ?? data;
  const { step, isStarted, percent, isInRound, start, reset } = useTransfer('course', device?.peripheralId);
  const [chosen, setChosen] = useState<Course | null>(null);
  const [name, setName] = useState('');
  const [isPicking, setIsPicking] = useState(false);

  function choose(course: Course) {
    if (!course?.courseName) return;
    setChosen(course);
    setName(course.courseName);
  }

  function update() {
    if (!chosen) return;
    const { peripheralId = '', peripheralName = '' } = device ?? {};
    const { courseCount: deviceCourseCount, nandId: serialNumber } = device?.deviceInfo?.deviceInfo ?? deviceInfo ?? {};
    const course = { id_course: chosen.id_course, deviceCourseCount, serialNumber };
    // The next one has to be chosen anew.
    setChosen(null);
    start(({ status, progress }) => sendCourse(peripheralId, peripheralName, course, progress, status));
  }

  return (
    <>
      <UpdatePage
        step={step}
        subject="Course"
        picture={device?.pic}
        percent={percent}
        advice={[
          'Please make sure your device is connected through bluetooth',
          'Make sure you have a stable internet connection.',
        ]}
        onBack={reset}
        ends={[
          'Your course update is completed successfully.',
          'If you do not see the updates correctly, please record what mapping changes to be made and report a problem from the app requesting a map update for your course.',
        ]}
      >
        <OpeningField
          label="Course"
          value={name}
          placeholder="Select Course"
          end={Icons.trg}
          endSize={8}
          onPress={() => setIsPicking(true)}
        />
        <MainButton name="Update" busy={isStarted} disabled={!chosen} onPress={update} />
      </UpdatePage>
      <CourseList
        visible={isPicking}
        onCourseSelect={choose}
        onVisible={() => setIsPicking(false)}
        backgroundColor={Colors.black}
        opacity={0.3}
      />
      <EndRoundDialog visible={isInRound} subject="course" />
    </>
  );
}
