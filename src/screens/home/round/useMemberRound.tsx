import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';
import type { PausedRound } from '@/native/roundStore/types';
import { MissingScoreModal } from '@/screens/home/prompts/MissingScoreModal';
import { SurveyModalPopup } from '@/screens/home/prompts/SurveyModalPopup';
import { usePausedRound } from '@/screens/home/round/usePausedRound';
import { customSettings, usePostRound } from '@/screens/home/round/usePostRound';
import { useAppSelector } from '@/store/hooks';

/** A member's paused round: before it ends the golfer is asked for missing scores, after it about the course. */
export function useMemberRound() {
  const after = usePostRound();
  const { end: endNow, ...round } = usePausedRound(after.begin);
  const [isIncomplete, setIsIncomplete] = useState(false);

  function end(): void {
    if (round.paused && lacksScores(round.paused)) setIsIncomplete(true);
    else endNow();
  }

  const prompts = (
    <>
      <MissingScoreModal
        modalVisible={isIncomplete}
        onModalClose={() => setIsIncomplete(false)}
        onMissingScorePress={() => {
          setIsIncomplete(false);
          round.resume();
        }}
        onPostRoundPress={() => {
          setIsIncomplete(false);
          endNow();
        }}
      />
      <AfterRound after={after} />
    </>
  );
  return { ...round, end, prompts };
}

/** Shows only while no other page covers the home. A part of its own, so that the home isn't redrawn with each of them. */
function AfterRound({ after }: { after: ReturnType<typeof usePostRound> }) {
  const isFocused = useIsFocused();
  const profile = useAppSelector((state) => state.ProfileReducer.profileDetails?.data);
  return (
    <SurveyModalPopup
      modalVisible={after.isAsking && isFocused}
      hasSurvryPermission={String(profile?.controls?.enable_post_round_survey ?? 'no')}
      hasSurveyIndividualPermission={customSettings(profile).survey_popup === true}
      data={after.round}
      crossmodal={after.finish}
      afterUpdateProfile={after.sendReport}
    />
  );
}

/** Whether the golfer should be asked before the round ends; one that has hardly begun just ends. */
function lacksScores({ is_complete, total_score }: PausedRound): boolean {
  return is_complete === false && total_score !== 0;
}
