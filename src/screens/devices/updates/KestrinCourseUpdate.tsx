import { useRoute } from '@/core/navigation';
import { deviceOperations } from '@/device';
import { CourseUpdate } from '@/screens/devices/updates/CourseUpdate';

export function KestrinCourseUpdate() {
  const { data, deviceInfo } = useRoute<'KestrinCourseUpdate'>().params ?? {};
  return <CourseUpdate data={data} deviceInfo={deviceInfo} sendCourse={deviceOperations.checkKestrinPlusCourseCount} />;
}
