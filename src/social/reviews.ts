import dayjs from 'dayjs';
import { AppConfig } from '@/core/AppConfig';
import { LocalStorageService } from '@/core/LocalStorageService';
import { showErrorAlert } from '@/core/ToastMessage';
import { platform } from '@/native/platform';
import { storeReview } from '@/native/storeReview';
import { appStore } from '@/store/appStore';

/** In days: golfers are asked again after this … */
const REST = 30;
/** … and not before they have used the app for so long. */
const FIRST_DAYS = 7;
/** In milliseconds, for the page to settle. */
const PAUSE = 3000;

const profile = () => appStore().getState().ProfileReducer.profileDetails?.data;

async function isDue(): Promise<boolean> {
  const last = await LocalStorageService.getItem(AppConfig.REVIEW_GIVEN);
  const since = last ?? (profile()?.createdAt as string | undefined);
  return dayjs().diff(dayjs(since), 'day') > (last ? REST : FIRST_DAYS);
}

/** The server switches it for each platform. */
const isWanted = () => profile()?.controls?.[`${platform.os}_rate_this_app`] === 'yes';

/** Calls back after a moment if it is time to ask the golfer for a review of the app. */
export async function isReviewAvailable(callback: (isAvailable: true) => void): Promise<void> {
  if (!(await isDue().catch(() => false))) return;
  setTimeout(() => {
    if (isWanted()) callback(true);
  }, PAUSE);
}

/** Has the phone's app store ask for a review after a moment, if it is time to. */
export async function askForReview(): Promise<void> {
  try {
    if (!(await isDue())) return;
  } catch {
    showErrorAlert('Error Code 245');
    return;
  }
  setTimeout(() => {
    if (!isWanted()) return;
    LocalStorageService.setItem(AppConfig.REVIEW_GIVEN, new Date().toISOString()).catch(() =>
      showErrorAlert(platform.os === 'ios' ? 'Error Code 247' : 'Error Code 246'),
    );
    storeReview.ask();
  }, PAUSE);
}
