import { useState } from 'react';
import { AppConfig } from '@/core/AppConfig';
import { LocalStorageService } from '@/core/LocalStorageService';
import { useNavigation } from '@/core/navigation';
import { useFriendsContext } from '@/social/useFriendsContext';
import { Icons } from '@/ui/Icons';
import { MainButton } from '@/ui/PageParts';
import { PictureOptions } from '@/ui/PictureOptions';
import { SmallDialog } from '@/ui/SmallDialog';

type FeedbackPopupProps = {
  modalVisible: boolean;
  /** The golfer has answered: false. */
  passData: (isVisible: boolean) => void;
  /** The golfer has put the question aside. */
  onBackdropPress: () => void;
};

const choices = [
  { value: 0, label: 'NOT REALLY', picture: Icons.not_really },
  { value: 1, label: 'NEUTRAL', picture: Icons.neutral },
  { value: 2, label: 'LOVE IT', picture: Icons.loved_it },
] as const;
const LOVES_IT = 2;

/** For a while the golfer isn't asked again. */
const noteAnswer = () =>
  LocalStorageService.setItem(AppConfig.REVIEW_GIVEN, new Date().toISOString()).catch(() => undefined);

/** Asks whether the golfer enjoys the app. */
export function FeedbackPopup({ modalVisible, passData, onBackdropPress }: FeedbackPopupProps) {
  const navigation = useNavigation();
  const { askForReview } = useFriendsContext();
  const [choice, setChoice] = useState<number>();

  function submit() {
    if (choice !== LOVES_IT) noteAnswer();
    passData(false);
    if (choice === LOVES_IT) askForReview();
    else navigation.navigate('ProblemType');
  }

  return (
    <SmallDialog
      visible={modalVisible}
      onClose={() => {
        noteAnswer();
        onBackdropPress();
      }}
      animationIn="fade"
      animationOut="fade"
      animationInTiming={800}
      animationOutTiming={1000}
      title="ARE YOU ENJOYING CORVANE GAME APP?"
    >
      <PictureOptions
        label="ARE YOU ENJOYING CORVANE GAME APP?"
        options={choices}
        chosen={choice}
        onChoose={setChoice}
      />
      {choice !== undefined && <MainButton name="Submit" onPress={submit} />}
    </SmallDialog>
  );
}
