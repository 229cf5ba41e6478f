import type { PostRoundRecord } from '@/screens/home/round/PostRoundRecord';

type SurveyModalPopupProps = {
  modalVisible: boolean;
  /** "yes" where the server offers surveys at all … */
  hasSurvryPermission: string;
  /** … and whether this golfer wants them. */
  hasSurveyIndividualPermission: boolean;
  /** The round just ended. */
  data: PostRoundRecord | null;
  /** The popup is done: it closes, and the round's statistics open. */
  crossmodal: () => void;
  /** The golfer has just asked for reports: this round's is to be sent too. */
  afterUpdateProfile: () => void;
};

/** Asks about the course after a round, and offers the report by e-mail. */
export function SurveyModalPopup(_: SurveyModalPopupProps) {
  return null;
}
