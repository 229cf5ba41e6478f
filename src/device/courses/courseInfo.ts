import { postApiGolf } from '@/api/courseData';
import { getCourseName } from '@/core/Utils/courses';

export type CourseInfo = {
  courseId: string | number;
  courseCity: string;
  courseState: string;
  courseName: string;
  courseTitle?: string;
  courseSubtitle?: string | null;
};

type Answer = { id_course?: string | number; city?: string; stateShort?: string; courseName?: string };

/** The course behind a device's course number; nothing when the service can't be asked or doesn't know it. */
export async function getCourseInfo(courseNumber: number): Promise<CourseInfo | undefined> {
  try {
    const { id_course } = await ask('CourseResponseCodeDetails', { id_courseInt: courseNumber });
    const course = id_course ? await ask('CourseDetails', { id_course }) : {};
    if (!course.id_course) return undefined;
    return {
      courseId: course.id_course,
      courseCity: course.city || '',
      courseState: course.stateShort || '',
      courseName: course.courseName || '',
    };
  } catch (error) {
    console.warn('No course for the device number', courseNumber, error);
  }
}

async function ask(operation: string, course: object): Promise<Answer> {
  const { data } = await postApiGolf(operation, { ...course, detailLevel: '2' });
  return (data as Answer | null) ?? {};
}

/** The same with the name in two parts, as rounds of a Kestrin+ carry it. */
export async function getKestrinCourseInfo(courseNumber: number): Promise<CourseInfo | undefined> {
  const course = await getCourseInfo(courseNumber);
  if (!course) return undefined;
  const { courseName } = course;
  return { ...course, courseTitle: getCourseName(courseName), courseSubtitle: getCourseName(courseName, false) };
}
