/*
 * Shows the courses and leaderboards around the golfer, under a box that opens the full search. A
 * course tapped in the list and one picked in the search both go through the same `startRound`,
 * which makes it the current course and then opens the round's setup if that is allowed. Courses
 * are looked for when the page opens, and again after a reconnection if none were found.
 * Leaderboards come from their own hook through the store.
 */
import { StackActions } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Course } from '@/core/defaultCourse';
import { useNavigation, useRoute } from '@/core/navigation';
import { useLatestAnswer } from '@/core/useLatestAnswer';
import { coursesNearby, mayOpenRound } from '@/device';
import { useTranslate } from '@/i18n/Localization';
import { FoundCourses, townAndCountry } from '@/screens/round/courses/FoundCourses';
import { NearbyLeaderboard, useNearbyLeaderboards } from '@/screens/round/courses/NearbyLeaderboards';
import { MOST_NEARBY } from '@/screens/round/courses/SearchCourse';
import { SearchRow } from '@/screens/round/courses/SearchRow';
import { foundOrTold } from '@/screens/round/courses/useCourseSearch';
import { useReconnection } from '@/social/realtime';
import { useAppDispatch } from '@/store/hooks';
import { leaderboardActions } from '@/store/leaderboard/slice';
import { changeCurrentCourse } from '@/store/profile/currentCourse';
import { useIsRunning } from '@/store/requestHooks';
import { List, normalize, Page, SearchCourseButton, Segments, useTheme } from '@/ui';

/** What is near the golfer: courses to start a round on, and leaderboards to join. */
export function SearchCourseScreen() {
  const translate = useTranslate();
  const [shown, setShown] = useState<'courses' | 'leaderboards'>('courses');
  const startRound = useRoundStart();
  const courses = useNearbyCourses();
  // Both hooks run whichever segment is shown, so both lists are asked for on opening, and
  // switching segments doesn't fetch anything.
  const leaderboards = useNearbyLeaderboards();
  const isAnswering = useIsRunning(leaderboardActions, 'acceptleaderboard');
  return (
    <Page
      body="list"
      margin="cards"
      busy={isAnswering}
      header={
        <SearchRow>
          <SearchBox onChoose={startRound} />
        </SearchRow>
      }
    >
      <Segments
        label={translate('nearby courses')}
        segments={[
          { value: 'courses', label: translate('nearby courses') },
          { value: 'leaderboards', label: translate('join nearby leaderboards') },
        ]}
        shown={shown}
        onShow={setShown}
      />
      {shown === 'courses' ? (
        <View style={[styles.courses, { paddingHorizontal: normalize(12) }]}>
          <FoundCourses
            courses={courses}
            searching={translate('searching')}
            empty={translate('no course found')}
            placeOf={townAndCountry}
            onChoose={startRound}
          />
        </View>
      ) : (
        <List
          rows={leaderboards}
          keyOf={({ _id }) => _id}
          renderRow={(tournament) => <NearbyLeaderboard tournament={tournament} />}
          empty={translate('no record found')}
        />
      )}
    </Page>
  );
}

/**
 * Looks like a field but types nothing itself: focusing it opens the search page. That page is
 * told not to go back after a choice, because `onChoose` replaces the pages itself.
 */
function SearchBox({ onChoose }: { onChoose: (course: Course) => void }) {
  const navigation = useNavigation();
  const translate = useTranslate();
  const { text, field } = useTheme();
  // At least 44 high, however small the screen scales. If `normalize(42)` gave 38, the box would
  // be 44 high with a corner radius of 22.
  const height = Math.max(44, normalize(42));
  return (
    <SearchCourseButton
      placeholder={translate('search by city, zip, or course name')}
      onFocus={() => navigation.navigate('SearchCourse', { goBack: false, callBack: onChoose })}
      width="100%"
      height={height}
      borderRadius={height / 2}
      borderWidth={1}
      borderColor={field}
      fontSize={normalize(12)}
      placeholderTextColor={text}
      iconColor={text}
      paddingHorizontal={normalize(15)}
    />
  );
}

/** Those around the golfer when the page opened; null while they are looked for. */
function useNearbyCourses(): readonly Course[] | null {
  const { answer: courses, show } = useLatestAnswer<readonly Course[]>(null);
  // The `void` matters: an effect may return nothing but a cleanup function, and `look` is passed
  // to `useEffect` as it is. `show` would otherwise hand it a result.
  const look = useCallback(() => void show(foundOrTold(coursesNearby(MOST_NEARBY))), [show]);
  useEffect(look, [look]);
  // Looks again just when the last search ended empty. For null the length is undefined, and
  // undefined !== 0 holds, so a search under way isn't repeated; neither is one that found 3
  // courses. For [] the test is false, and the reconnection starts a new look.
  useReconnection(look, { unless: courses?.length !== 0 });
  return courses;
}

/** Starts a round on a course. */
function useRoundStart(): (course: Course) => void {
  const navigation = useNavigation();
  const dispatch = useAppDispatch();
  // The key of this page, which may not be the top one when a course is chosen, since the search
  // can lie above it. Given as `source`, it makes `popTo` count from here: this page and the
  // search both go, and `GameSteps` takes their place.
  const { key: source } = useRoute<'SearchCourseScreen'>();
  return async (course) => {
    // Done before the question of permission, so the course stays the current one even if the
    // round may not be opened.
    changeCurrentCourse(dispatch, course);
    if (!(await mayOpenRound())) return;
    // In place of this page, and of the search above it.
    navigation.dispatch({ ...StackActions.popTo('GameSteps'), source, target: navigation.getState().key });
  };
}

const styles = StyleSheet.create({ courses: { flex: 1, width: '100%' } });
