import { jsonHeaders, postApi } from '@/api/ApiService';
import { sessionToken } from '@/store/appStore';

/** Looks on the app server for courses with this name; an empty list also when it can't be asked. */
export async function searchCourseData(courseName: string, callback: (courses: unknown[]) => void): Promise<void> {
  const answer = await postApi('course-master/search', { courseName }, jsonHeaders(sessionToken())).catch(
    () => undefined,
  );
  const body = answer?.data as { type?: string; data?: unknown } | undefined;
  callback(body?.type === 'success' && Array.isArray(body.data) ? body.data : []);
}

/** Gives the app server courses that the phone's own list knows. */
export async function storeCourseData(courses: readonly object[]): Promise<void> {
  await postApi('course-master/save', courses, jsonHeaders(sessionToken())).catch(() => undefined);
}
