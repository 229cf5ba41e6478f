import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import type { UserProfile } from '@/core/UserProfile';
import { FeedbackPopup } from '@/screens/home/prompts/FeedbackPopup';
import { GoalModal } from '@/screens/home/prompts/GoalModal';
import { PolicyModal } from '@/screens/home/prompts/PolicyModal';
import { useFriendsContext } from '@/social/useFriendsContext';
import { useAppStore } from '@/store/hooks';

/** The version of the privacy settings that golfers are shown. */
const POLICY = '1.0';
/** The page settles first, in milliseconds. */
const PAUSE = 2000;

type Stage = 'before goals' | 'goals' | 'before rating' | 'rating' | 'done';

/**
 * What the home asks by itself: whether the golfer knows the privacy settings, for goals, for a rating. One thing at a
 * time, and only while the home is in front with nothing else above it, which `isFree` tells.
 */
export function HomePrompts({ isFree }: { isFree: boolean }) {
  const store = useAppStore();
  const { isGoalAnswerAvailable, isReviewAvailable } = useFriendsContext();
  const isFocused = useIsFocused();
  const [isPolicyNew, setIsPolicyNew] = useState(
    () => store.getState().ProfileReducer.profileDetails?.data?.accepted_policy_code !== POLICY,
  );
  const [stage, setStage] = useState<Stage>('before goals');

  useEffect(() => {
    const steps: { [Name in Stage]?: () => void } = {
      'before goals': () =>
        isGoalAnswerAvailable((isUnasked) => {
          const profile = store.getState().ProfileReducer.profileDetails?.data;
          setStage(isUnasked && !hasGoals(profile) ? 'goals' : 'before rating');
        }),
      'before rating': () => isReviewAvailable(() => setStage('rating')),
    };
    const timer = setTimeout(() => steps[stage]?.(), PAUSE);
    return () => clearTimeout(timer);
  }, [store, stage, isGoalAnswerAvailable, isReviewAvailable]);

  const mayAsk = isFocused && isFree;
  const asks = mayAsk && !isPolicyNew ? stage : null;
  return (
    <>
      {mayAsk && isPolicyNew && <PolicyModal onBackDrop={() => setIsPolicyNew(false)} />}
      <GoalModal visible={asks === 'goals'} onBackdropPress={() => setStage('before rating')} />
      <FeedbackPopup
        modalVisible={asks === 'rating'}
        passData={(isVisible) => setStage(isVisible ? 'rating' : 'done')}
        onBackdropPress={() => setStage('done')}
      />
    </>
  );
}

function hasGoals(profile: UserProfile | undefined): boolean {
  const { goal_with_game, priority_game_improvement } = (profile?.set_goals ?? {}) as Record<string, unknown>;
  return Boolean(goal_with_game || priority_game_improvement);
}
