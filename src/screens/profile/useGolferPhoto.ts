import { useState } from 'react';
import { RequestError } from '@/api/ApiService';
import { complaintOf, messageOf } from '@/api/answers';
import { whenConnected } from '@/core/connectionrequest';
import { within } from '@/core/sleep';
import { showErrorAlert } from '@/core/ToastMessage';
import type { Photo } from '@/native/photos/types';
import { useAppSelector, useAppStore } from '@/store/hooks';
import { profileActions } from '@/store/profile/slice';
import { outcomeOf } from '@/store/saveOutcome';

/** How long the golfer waits for word of a new photo, in milliseconds. One that takes longer still shows when it is there. */
const PATIENCE = 60_000;

/** The golfer's photo as the server has it, and how to replace it; meanwhile the old one shows. */
export function useGolferPhoto() {
  const store = useAppStore();
  const picture = useAppSelector((state) => state.ProfileReducer.profileDetails?.data?.profile_image);
  const [isSending, setIsSending] = useState(false);

  async function replaceBy({ file }: Photo): Promise<void> {
    const form = new FormData();
    form.append('file', file);
    await whenConnected(async () => {
      setIsSending(true);
      const sent = outcomeOf(store, profileActions.updateInBackground(form));
      const { answer, failure = new RequestError() } = (await within(PATIENCE, sent)) ?? {};
      setIsSending(false);
      showErrorAlert(answer ? messageOf(answer) : complaintOf(failure));
    });
  }
  return { picture, isSending, replaceBy };
}
