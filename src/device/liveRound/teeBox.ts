import { postApiGolf } from '@/api/courseData';

type Tee = { teeName: string; displayOrder: number; gender: string };

/** The tee at a position, counted from 1, of the course's list, or its last; nothing when there is none or no answer. */
export async function getTeeBox(courseId: string | number, teeIndex: number) {
  try {
    const { data } = await postApiGolf('CourseTeeDetails', { id_course: courseId, detailLevel: '2' });
    const tees = (data as { teesList?: Tee[] } | null)?.teesList ?? [];
    const tee = tees[Math.min(teeIndex, tees.length) - 1];
    return tee && { teeBoxOrder: tee.displayOrder, teeBox: tee.teeName, gender: tee.gender };
  } catch (error) {
    console.warn('The tees of the course were not found', error);
  }
}
