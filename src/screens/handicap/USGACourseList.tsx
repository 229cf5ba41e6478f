import { type Ref, useEffect, useImperativeHandle, useRef } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { useLasting } from '@/core/useLasting';
import { useLatestAnswer } from '@/core/useLatestAnswer';
import { useTranslate } from '@/i18n/Localization';
import { findCourses, findTees, type UsgaCourse, type UsgaTeeSet } from '@/screens/handicap/courseCatalogue';
import { useAppStore } from '@/store/hooks';
import { Colors, Empty, List, ListRow, normalize, PageText, SearchField, SmallDialog, useServerSearch } from '@/ui';

export type { UsgaCourse, UsgaTeeSet };

type UsgaCourseListHandle = {
  /** Finds the tees of a known course without showing the list. */
  loadTeeDetails(courseId: number | string, callback?: (tees: UsgaTeeSet[]) => void): void;
};

type USGACourseListProps = {
  ref?: Ref<UsgaCourseListHandle>;
  visible?: boolean;
  onCourseSelect?: (course: UsgaCourse) => void;
  /** The tees of the chosen course that are rated for the golfer. */
  onCourseTeebox?: (tees: UsgaTeeSet[]) => void;
  /** The list wants to be hidden. */
  onVisible?: (visible: false) => void;
  /** Of the backdrop. */
  backgroundColor?: string;
  opacity?: number;
};

const LEAST_LENGTH = 4;
const HINT = `Search at least ${LEAST_LENGTH} characters`;
/** What the dialog leaves of the screen's height, with its search field; drawn 320 wide. */
const AROUND_LIST = 400;

/** Finds a course and its tees at the handicap service. */
export function USGACourseList({
  ref,
  visible = false,
  onCourseSelect,
  onCourseTeebox,
  onVisible = () => undefined,
  backgroundColor = Colors.white,
  opacity = 0.15,
}: USGACourseListProps) {
  const translate = useTranslate();
  const height = Math.max(normalize(120), useWindowDimensions().height - normalize(AROUND_LIST));
  const { field, courses } = useCourses(visible);
  const loadTees = useRatedTees(onCourseTeebox);
  useImperativeHandle(ref, () => ({ loadTeeDetails: loadTees }));

  function choose(course: UsgaCourse) {
    loadTees(course.CourseID);
    onCourseSelect?.(course);
    onVisible(false);
  }

  const loading = `${translate('course loading')}...`;
  return (
    <SmallDialog
      visible={visible}
      onClose={() => onVisible(false)}
      hasCross
      title={translate('Course Name')}
      width={300}
      backdropColor={backgroundColor}
      backdropOpacity={opacity}
    >
      <SearchField {...field} placeholder={translate('city zip or course name')} focus={visible} />
      <PageText>{HINT}</PageText>
      <View style={{ width: '100%', height }}>
        {courses === null ? (
          <PageText>{loading}</PageText>
        ) : (
          <List
            isNested
            rows={courses}
            keyOf={({ CourseID }) => String(CourseID)}
            renderRow={(course, index) => (
              <ListRow
                title={course.CourseName.trim()}
                note={`State - ${(course.State ?? '').trim().toUpperCase()}`}
                lines={1}
                hasLine={index > 0}
                onPress={() => choose(course)}
              />
            )}
            empty={<Empty text={translate('no course name found')} />}
          />
        )}
      </View>
    </SmallDialog>
  );
}

/** The courses found last stay while the golfer types on and when the list opens again; null while they are looked for. */
function useCourses(isOpen: boolean) {
  const store = useAppStore();
  const { answer: courses, show } = useLatestAnswer<readonly UsgaCourse[]>([]);
  const { field, reset } = useServerSearch({
    leastLength: LEAST_LENGTH,
    ask: (text) => show(findCourses(text, store.getState().UsgaReducer.usgaToken)),
  });
  const beginAnew = useLasting(reset);
  useEffect(() => {
    if (isOpen) beginAnew();
  }, [isOpen, beginAnew]);
  return { field, courses };
}

/** Hands over the tees of the course that was asked for last. */
function useRatedTees(onTees?: (tees: UsgaTeeSet[]) => void): UsgaCourseListHandle['loadTeeDetails'] {
  const store = useAppStore();
  const asked = useRef({});
  return async (courseId, callback) => {
    if (!courseId) return;
    const question = {};
    asked.current = question;
    const { UsgaReducer, ProfileReducer } = store.getState();
    const gender = ProfileReducer.profileDetails?.data?.usga_details?.gender;
    const tees = await findTees(courseId, gender, UsgaReducer.usgaToken);
    if (!tees || asked.current !== question) return;
    onTees?.(tees);
    callback?.(tees);
  };
}
