import { useRoute } from '@/core/navigation';
import { useDataContext } from '@/device';
import { CourseUpdate } from '@/screens/devices/updates/CourseUpdate';

export function KestrinCourseUpdate() {
  const { data, deviceInfo } = useRoute<'KestrinCourseUpdate'>().params ?? {};
  const { checkKestrinPlusCourseCount } = useDataContext().DEVICE;
  return <CourseUpdate data={data} deviceInfo={deviceInfo} sendCourse={checkKestrinPlusCourseCount} />;
}
