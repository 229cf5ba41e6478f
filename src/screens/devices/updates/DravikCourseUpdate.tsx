import { useRoute } from '@/core/navigation';
import { useDataContext } from '@/device';
import { CourseUpdate } from '@/screens/devices/updates/CourseUpdate';

export function DravikCourseUpdate() {
  const { data, deviceInfo } = useRoute<'DravikCourseUpdate'>().params ?? {};
  const { checkDravikCourseCount } = useDataContext().DEVICE;
  return <CourseUpdate data={data} deviceInfo={deviceInfo} sendCourse={checkDravikCourseCount} />;
}
