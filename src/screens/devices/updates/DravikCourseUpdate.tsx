import { useRoute } from '@/core/navigation';
import { deviceOperations } from '@/device';
import { CourseUpdate } from '@/screens/devices/updates/CourseUpdate';

export function DravikCourseUpdate() {
  const { data, deviceInfo } = useRoute<'DravikCourseUpdate'>().params ?? {};
  return <CourseUpdate data={data} deviceInfo={deviceInfo} sendCourse={deviceOperations.checkDravikCourseCount} />;
}
