/*
 * Offers a checkbox for posting a round and, while the posting is open, a dialog that leads
 * through it. The stored profile decides what the dialog holds: a way to connect, or the form for
 * a golfer who is linked. The choices live in the posting object handed in; the components here
 * keep only whether an inner sheet or list is showing. The form uncovers itself in steps: the
 * number of holes brings the course field, the course's tees bring tee and score type, and
 * complete choices bring the save button.
 */
import { useState } from 'react';
import { useTranslate } from '@/i18n/Localization';
import { type HoleNumber, isComplete, type ScoreType } from '@/screens/handicap/posting';
import { USGAConnect } from '@/screens/handicap/USGAConnect';
import { USGACourseList } from '@/screens/handicap/USGACourseList';
import type { Posting } from '@/screens/handicap/usePosting';
import { useAppSelector } from '@/store/hooks';
import {
  ButtonRow,
  CheckBox,
  Colors,
  Icons,
  MainButton,
  OpeningField,
  OtherButton,
  PageText,
  SelectField,
  SmallDialog,
} from '@/ui';

type PostingOptionsProps = {
  posting: Posting;
  /** Of the round. */
  courseName?: string;
};

/** Asks whether the round is to be posted to the handicap service, and how. */
export function PostingOptions({ posting, courseName = '' }: PostingOptionsProps) {
  const translate = useTranslate();
  // Only a stored true counts as linked. Without a loaded profile, or with access asked for but
  // not yet granted, the connecting part shows, and the dialog turns to the form by itself once
  // the store says true.
  const isLinked = useAppSelector(
    (state) => state.ProfileReducer.profileDetails?.data?.usga_details?.is_connected === true,
  );
  return (
    <>
      <CheckBox
        checked={posting.choices.isWanted}
        onChange={posting.want}
        label={translate('Would you like to post your round to USGA®?')}
      />
      <SmallDialog
        visible={posting.isOpen}
        onClose={() => posting.want(false)}
        isClosedByTap={false}
        width={300}
        title={translate('USGA® INFO')}
      >
        {isLinked ? <PostingForm posting={posting} courseName={courseName} /> : <Linking posting={posting} />}
      </SmallDialog>
    </>
  );
}

/**
 * The sheet's argument on closing is ignored here: whether the golfer has been linked is read from
 * the profile by PostingOptions, which then puts the form in this component's place.
 */
function Linking({ posting }: { posting: Posting }) {
  const translate = useTranslate();
  const [isLinking, setIsLinking] = useState(false);
  return (
    <>
      <MainButton name={translate('CONNECT WITH USGA®')} onPress={() => setIsLinking(true)} />
      <OtherButton name={translate('cancel')} onPress={() => posting.want(false)} />
      <USGAConnect visible={isLinking} onBackPress={() => setIsLinking(false)} />
    </>
  );
}

const holeNumbers: readonly HoleNumber[] = [18, 9];

function PostingForm({ posting, courseName }: { posting: Posting; courseName: string }) {
  const translate = useTranslate();
  // The list starts looking for tees before it reports the course, but they come only after an
  // await. So the posting hears of the course first and of its tees later, when the list is
  // already hidden.
  const [isSearching, setIsSearching] = useState(false);
  const { choices, change } = posting;
  const { holes, course, teeSets, teeSet, scoreType } = choices;
  const scoreTypes: { value: ScoreType; label: string }[] = [
    { value: 'H', label: translate('Home') },
    { value: 'A', label: translate('Away') },
    { value: 'T', label: translate('Competition') },
  ];
  const request = `Please select the matching USGA® course for ${courseName} to ensure accurate score posting.`;
  // Needs both a number of holes and a course with a state: 18 holes and "IL" give "State - IL".
  // Otherwise it stays undefined and no line is drawn.
  const state = holes && course?.State ? `State - ${course.State}` : undefined;
  return (
    <>
      <PageText>{request}</PageText>
      <SelectField
        label={translate('Number of Hole')}
        placeholder={translate('Number of Hole')}
        choices={holeNumbers.map((value) => ({ value, label: String(value) }))}
        chosen={holes}
        onChoose={(chosen) => change({ holes: chosen })}
      />
      {holes && (
        <OpeningField
          label={translate('Course Name')}
          value={course?.CourseName}
          placeholder={translate('Course Name')}
          end={Icons.newSearch}
          endSize={16}
          onPress={() => setIsSearching(true)}
        />
      )}
      {state !== undefined && <PageText>{state}</PageText>}
      {holes && teeSets.length > 0 && (
        <>
          <SelectField
            label={translate('Select Teebox')}
            placeholder={translate('Select Teebox')}
            choices={teeSets.map(({ TeeSetRatingId, TeeSetRatingName, Gender }) => ({
              value: TeeSetRatingId,
              label: `${TeeSetRatingName} (${Gender})`,
            }))}
            chosen={teeSet?.TeeSetRatingId}
            onChoose={(id) => {
              // The field hands back only the id, while the posting takes the whole tee set, so it
              // is looked up again among the tees on offer. An id that is no longer among them
              // changes nothing.
              const chosen = teeSets.find(({ TeeSetRatingId }) => TeeSetRatingId === id);
              if (chosen) posting.chooseTeeSet(chosen);
            }}
          />
          <SelectField
            label={translate('Score Type')}
            placeholder={translate('Score Type')}
            choices={scoreTypes}
            chosen={scoreType}
            onChoose={(chosen) => change({ scoreType: chosen })}
          />
        </>
      )}
      <ButtonRow>
        <OtherButton name={translate('cancel')} onPress={() => posting.want(false)} />
        {isComplete(choices) && <MainButton name={translate('save')} onPress={posting.save} />}
      </ButtonRow>
      <USGACourseList
        visible={isSearching}
        backgroundColor={Colors.black}
        opacity={0.3}
        onCourseSelect={posting.chooseCourse}
        onCourseTeebox={posting.takeTeeSets}
        onVisible={setIsSearching}
      />
    </>
  );
}
