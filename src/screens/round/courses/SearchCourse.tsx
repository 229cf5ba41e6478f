import { Keyboard } from 'react-native';
import type { Course } from '@/core/defaultCourse';
import { useNavigation, useRoute } from '@/core/navigation';
import { useTranslate } from '@/i18n/Localization';
import { wordCapitals } from '@/i18n/wordCapitals';
import { FoundCourses, townAndCountry } from '@/screens/round/courses/FoundCourses';
import { SearchRow } from '@/screens/round/courses/SearchRow';
import { useCourseSearch } from '@/screens/round/courses/useCourseSearch';
import { setStandInCourse } from '@/store/profile/currentCourse';
import { Page, SearchField } from '@/ui';

/** How many courses nearby stand on a page before anything is typed. */
export const MOST_NEARBY = 10;

/** Finds a course by its name, for the page from which it was opened. */
export function SearchCourse() {
  const navigation = useNavigation();
  const translate = useTranslate();
  // The page may be opened without parameters. A caller whose callback navigates by itself passes
  // `goBack: false`; otherwise a second navigation would follow its own.
  const { callBack, goBack = true } = useRoute<'SearchCourse'>().params ?? {};
  const { field, courses } = useCourseSearch(MOST_NEARBY);

  function choose(course: Course) {
    Keyboard.dismiss();
    // Recorded before the callback runs, so the callback can rely on it.
    setStandInCourse(course);
    callBack?.(course);
    if (goBack) navigation.goBack();
  }

  return (
    <Page
      body="list"
      header={
        <SearchRow>
          <SearchField {...field} placeholder={wordCapitals(translate('city zip or course name'))} focus />
        </SearchRow>
      }
    >
      <FoundCourses
        courses={courses}
        searching={translate('searching')}
        empty={translate('no course found')}
        placeOf={townAndCountry}
        onChoose={choose}
      />
    </Page>
  );
}
