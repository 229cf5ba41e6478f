import { useEffect, useState } from 'react';
import { type Course, loadingCourse } from '@/core/defaultCourse';
import { run, useRunValue } from '@/core/run';
import { distance, getCourse } from '@/core/Utils';
import { useDeviceValue } from '@/device/deviceState';
import { findNearByCourse } from '@/device/golfView/courses';
import { useTranslate } from '@/i18n/Localization';
import { CourseList } from '@/screens/round/courses/CourseList';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { profileActions } from '@/store/profile/slice';
import { useProfileSave } from '@/store/profile/useProfileField';
import { CourseBanner } from '@/ui/Banner';
import { Card } from '@/ui/Card';
import { OpeningField } from '@/ui/ChoiceSheet';
import { Icons } from '@/ui/Icons';
import { MainButton, PageText } from '@/ui/PageParts';
import { PageTitle } from '@/ui/PageTitle';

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

  async function setHomeCourse() {
    // The home page begins with the course that was selected last.
    if (await save(homeFields(course))) dispatch(profileActions.setSelectedCourse(course));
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
  const nearby = useAppSelector((state) => state.ProfileReducer.nearByCourseResponse);
  const selected = useRunValue('selectedCourse');
  const here = useDeviceValue('lastLocation');
  const [isLooking, setIsLooking] = useState(true);
  const [picked, setPicked] = useState<Course | null>(null);

  useEffect(() => {
    findNearByCourse().finally(() => setIsLooking(false));
  }, []);

  const otherwise = isLooking ? null : (nearby ?? selected);
  const course = picked ?? getCourse(home) ?? otherwise ?? loadingCourse();
  return {
    course,
    isHome: course.id_course === home?.id_course,
    /** 0 while the way isn't known. */
    miles: isLooking ? 0 : distance(here?.latitude, here?.longitude, course.latitude, course.longitude),
    pick(wanted: Course) {
      // Pages without a course of their own show it too.
      run.set('selectedCourse', wanted);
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
    longitude: longitude ?? '',
    latitude: latitude ?? '',
    layoutTotalHoles: layoutTotalHoles ?? '',
    layoutHoles: Number(layoutHoles) || 18,
  };
}
