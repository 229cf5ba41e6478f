import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import type { UserProfile } from '@/core/UserProfile';
import { FeedbackPopup } from '@/screens/home/prompts/FeedbackPopup';
import { GoalModal } from '@/screens/home/prompts/GoalModal';
import { POLICY, PolicyModal } from '@/screens/home/prompts/PolicyModal';
import { friendsOperations } from '@/social/friendsContext';
import { useAppStore } from '@/store/hooks';
import { useTopLayer } from '@/ui';

/** The page settles first, in milliseconds. */
const PAUSE = 2000;
/** What has just closed may lead to another page so much later, in milliseconds. */
const CLOSING = 600;

type Stage = 'before goals' | 'goals' | 'before rating' | 'rating' | 'done';

/**
 * What the home asks by itself: whether the golfer knows the privacy settings, for goals, for a rating. One thing at a
 * time, once the home is in front and nothing lies above it.
 */
export function HomePrompts() {
  const store = useAppStore();
  const [isPolicyNew, setIsPolicyNew] = useState(
    () => store.getState().ProfileReducer.profileDetails?.data?.accepted_policy_code !== POLICY,
  );
  const [stage, setStage] = useState<Stage>('before goals');

  useEffect(() => {
    const steps: { [Name in Stage]?: () => void } = {
      'before goals': () =>
        friendsOperations.isGoalAnswerAvailable((isUnasked) => {
          const profile = store.getState().ProfileReducer.profileDetails?.data;
          setStage(isUnasked && !hasGoals(profile) ? 'goals' : 'before rating');
        }),
      'before rating': () => friendsOperations.isReviewAvailable(() => setStage('rating')),
    };
    const timer = setTimeout(() => steps[stage]?.(), PAUSE);
    return () => clearTimeout(timer);
  }, [store, stage]);

  const shown = useOnceFree(isPolicyNew ? 'policy' : stage);
  return (
    <>
      {shown === 'policy' && <PolicyModal onBackDrop={() => setIsPolicyNew(false)} />}
      <GoalModal visible={shown === 'goals'} onBackdropPress={() => setStage('before rating')} />
      <FeedbackPopup
        modalVisible={shown === 'rating'}
        passData={(isVisible) => setStage(isVisible ? 'rating' : 'done')}
        onBackdropPress={() => setStage('done')}
      />
    </>
  );
}

/** Gives what is to show, but only once there is room for it; while another page covers the home, nothing. */
function useOnceFree<Prompt>(prompt: Prompt): Prompt | null {
  const isFocused = useIsFocused();
  const hasLayer = useTopLayer() !== undefined;
  const isFree = isFocused && !hasLayer;
  const [begun, setBegun] = useState<Prompt | null>(null);
  useEffect(() => {
    if (!isFree) return;
    const timer = setTimeout(setBegun, CLOSING, prompt);
    return () => clearTimeout(timer);
  }, [isFree, prompt]);
  return isFocused && begun === prompt ? prompt : null;
}

function hasGoals(profile: UserProfile | undefined): boolean {
  const { goal_with_game, priority_game_improvement } = (profile?.set_goals ?? {}) as Record<string, unknown>;
  return Boolean(goal_with_game || priority_game_improvement);
}
