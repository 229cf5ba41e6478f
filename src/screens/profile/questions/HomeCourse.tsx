import { useEffect, useState } from 'react';
import { type Course, loadingCourse } from '@/core/defaultCourse';
import { distance } from '@/core/Utils';
import { findNearByCourse, useDeviceValue } from '@/device';
import { useTranslate } from '@/i18n/Localization';
import { CourseList } from '@/screens/round/courses/CourseList';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { changeCurrentCourse, setStandInCourse, useHomeCandidate } from '@/store/profile/currentCourse';
import { useProfileSave } from '@/store/profile/useProfileField';
import { Card, CourseBanner, Icons, MainButton, OpeningField, PageText, PageTitle } from '@/ui';

/** A step of the questionnaire. */
export function HomeCourse() {
  const translate = useTranslate();
  return (
    <>
      <PageTitle first={translate('whats_your')} second={`${translate('home_course')}?`} />
      <CourseChoice corner={20} />
    </>
  );
}

/** An item of the profile's editor. */
export function YourHomeCourse() {
  const translate = useTranslate();
  return (
    <Card title={`${translate('whats your home course')}?`}>
      <CourseChoice corner={10} />
    </Card>
  );
}

/** Shows the home course, or one that it could be. What the golfer picks becomes it with the button only. */
function CourseChoice({ corner }: { corner: number }) {
  const translate = useTranslate();
  const dispatch = useAppDispatch();
  const { course, isHome, miles, pick } = useCourse();
  const { busy, save } = useProfileSave();
  const [isSearching, setIsSearching] = useState(false);

  const searchCaption = `${translate('or')} ${translate('search nearby courses')}`;

  function setHomeCourse() {
    // It is played on whatever becomes of the save, which may take long.
    changeCurrentCourse(dispatch, course);
    return save(homeFields(course));
  }

  return (
    <>
      <CourseBanner isCard corner={corner} course={course} distance={miles} />
      <MainButton
        name={translate('set as home course')}
        onPress={setHomeCourse}
        busy={busy}
        disabled={isHome || !course.id_course}
      />
      <PageText>{searchCaption}</PageText>
      <OpeningField
        placeholder={translate('city zip or course name')}
        end={Icons.newSearch}
        endSize={20}
        onPress={() => setIsSearching(true)}
      />
      <CourseList
        visible={isSearching}
        onCourseSelect={pick}
        onVisible={setIsSearching}
        backgroundColor="black"
        opacity={0.6}
      />
    </>
  );
}

/** The course that shows: the one picked, else the home course, else the nearest one, which it looks for. */
function useCourse() {
  const home = useAppSelector((state) => state.ProfileReducer.profileDetails?.data);
  const here = useDeviceValue('lastLocation');
  const [isLooking, setIsLooking] = useState(true);
  const [picked, setPicked] = useState<Course | null>(null);

  useEffect(() => {
    findNearByCourse().finally(() => setIsLooking(false));
  }, []);

  const candidate = useHomeCandidate(isLooking);
  const course = picked ?? candidate ?? loadingCourse();
  return {
    course,
    isHome: course.id_course === home?.id_course,
    /** 0 while the way isn't known. */
    miles: isLooking ? 0 : distance(here?.latitude, here?.longitude, course.latitude, course.longitude),
    pick(wanted: Course) {
      setStandInCourse(wanted);
      setPicked(wanted);
    },
  };
}

/** The profile holds its home course in fields of its own. */
function homeFields(course: Course) {
  const { id_course, courseName, city, stateShort, longitude, latitude, layoutTotalHoles, layoutHoles } = course;
  return {
    id_course,
    courseName,
    city: city ?? '',
    stateShort: stateShort ?? '',
    longitude: longitude ?? null,
    latitude: latitude ?? null,
    layoutTotalHoles: layoutTotalHoles ?? null,
    layoutHoles: Number(layoutHoles) || 18,
  };
}
