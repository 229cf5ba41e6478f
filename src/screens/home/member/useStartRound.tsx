import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { AppConfig } from '@/core/AppConfig';
import { LocalStorageService } from '@/core/LocalStorageService';
import { type Routes, useNavigation } from '@/core/navigation';
import { mayOpenRound } from '@/device';
import { PostRoundModal } from '@/screens/home/prompts/PostRoundModal';
import { customSettings, offersReport } from '@/screens/home/round/usePostRound';
import { useAppSelector, useAppStore } from '@/store/hooks';

/**
 * The way into a new round. A golfer who hasn't been asked about reports by e-mail is asked first, and one who hasn't
 * seen how rounds work is shown that.
 */
export function useStartRound() {
  const navigation = useNavigation();
  const store = useAppStore();
  const mayAsk = useAppSelector((state) => offersReport(state.ProfileReducer.profileDetails?.data));
  /** The round that opens once the question is out of the way. */
  const [waiting, setWaiting] = useState<{ setUp?: Routes['GameSteps'] } | null>(null);
  const [isNew, setIsNew] = useState(true);

  useFocusEffect(
    useCallback(() => {
      LocalStorageService.getItem(AppConfig.ONBOARD).then(
        (seen) => setIsNew(seen !== 'DONE'),
        () => setIsNew(true),
      );
    }, []),
  );

  async function start(setUp?: Routes['GameSteps']): Promise<void> {
    // The answer may take its time; nothing opens above another page meanwhile.
    if (!(await mayOpenRound()) || !navigation.isFocused()) return;
    const profile = store.getState().ProfileReducer.profileDetails?.data;
    if (customSettings(profile).post_round_email === null && mayAsk) setWaiting({ setUp });
    else open(setUp);
  }

  function open(setUp?: Routes['GameSteps']): void {
    if (isNew && !setUp) navigation.navigate('Onboarding');
    else navigation.navigate('GameSteps', setUp);
  }

  function goOn(): void {
    setWaiting(null);
    open(waiting?.setUp);
  }

  const prompt = mayAsk && <PostRoundModal modalVisible={waiting !== null} crossmodal={goOn} />;
  return { start, prompt };
}
