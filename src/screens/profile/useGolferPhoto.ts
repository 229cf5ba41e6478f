/*
 * Gives a component the golfer's photo from the store, a flag that tells whether a new one is
 * being sent, and a function that sends it. `replaceBy` doesn't touch `picture` itself: that value
 * changes when the profile in the store does.
 */
import { useState } from 'react';
import { complaintOf, messageOf } from '@/api/answers';
import { whenConnected } from '@/core/connectionrequest';
import { showErrorAlert } from '@/core/ToastMessage';
import type { Photo } from '@/native/photos/types';
import { ask } from '@/store/appStore';
import { useAppSelector } from '@/store/hooks';
import { profileActions } from '@/store/profile/slice';

/** The golfer's photo as the server has it, and how to replace it; meanwhile the old one shows. */
export function useGolferPhoto() {
  const picture = useAppSelector((state) => state.ProfileReducer.profileDetails?.data?.profile_image);
  const [isSending, setIsSending] = useState(false);

  async function replaceBy({ file }: Photo): Promise<void> {
    const form = new FormData();
    form.append('file', file);
    // Without a connection it returns before `isSending` is raised, so the flag can't stay on.
    if (!(await whenConnected())) return;
    setIsSending(true);
    const { answer, failure } = await ask(profileActions.saveFieldsRequest(form));
    setIsSending(false);
    // If the server did answer, its own message is shown; otherwise the complaint is made from the
    // failure.
    if (failure !== null) showErrorAlert(answer ? messageOf(answer) : complaintOf(failure));
  }
  return { picture, isSending, replaceBy };
}
