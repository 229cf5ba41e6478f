import { run } from '@/core/run';
import deployment from '@/deployment';

/** Joins a server's address with what follows it; a whole "/api" segment in the address itself is taken out first. */
export function formatBaseUrl(address: string, suffix: string, withApi = true): string {
  return address.replace(/\/api(?=\/|$)/, '') + suffix + (withApi ? '/api' : '');
}

/** Puts the course data service's address of the profile in force, from the next request on. */
export function getAPIFromAdmin(address: string): void {
  run.set('ADMIN_URL_GOLF', address);
}

/** Deciphers a text of the deployment or of the profile; a text that can't be deciphered counts as empty. */
export function decipher(text: unknown): string {
  if (typeof text !== 'string') return '';
  try {
    return deployment.decipher(text);
  } catch {
    return '';
  }
}

/** The names under which values rest on the phone. */
const storageKeys = {
  TOKEN: 'TOKEN',
  STAY_SINED: 'STAY_SINED',
  BIOMETRIC_VERIFY: 'BIOMETRIC_VERIFY',
  /** Who set up sign-in by face or fingerprint on this phone last, also after a sign-out. */
  BIOMETRIC_GOLFER: 'BIOMETRIC_GOLFER',
  ONBOARD: 'ONBOARD',
  REVIEW_GIVEN: 'REVIEW_GIVEN',
  SETUP_GOAL_GIVEN: 'SETUP_GOAL_GIVEN',
  DEVICE_CONNECT_TIME: 'DEVICE_CONNECT_TIME',
  THEME: 'THEME',
  /** The token in the secure store counts no longer: the store didn't let it go. */
  SIGNED_OUT: 'SIGNED_OUT',
  /** The push service couldn't be reached when the golfer signed out. */
  PUSH_TOKEN_LEFT: 'PUSH_TOKEN_LEFT',
  /** What golfers have written, changed and deleted in chats, and the server hasn't shown to have. */
  PENDING_MESSAGES: 'PENDING_MESSAGES',
  /** What golfers have chosen and the server hasn't confirmed. */
  PENDING_CHOICES: 'PENDING_CHOICES',
} as const;

/** The deployment's settings by name, deciphered at every read. */
export const AppConfig = {
  get BASE_URL() {
    return formatBaseUrl(decipher(deployment.serverAddress), '');
  },
  get SOCKET_URL() {
    return formatBaseUrl(decipher(deployment.serverAddress), '', false);
  },
  get IMAGE_URL() {
    return decipher(deployment.imageAddress);
  },
  get BASE_URL_GOLF() {
    return decipher(run.get('ADMIN_URL_GOLF')) || decipher(deployment.courseDataAddress);
  },
  get APPLICATION_KEY() {
    return decipher(deployment.courseDataKey);
  },
  get APP_SECRET_KEY() {
    return decipher(deployment.courseDataSecret);
  },
  get USGA_URL() {
    return `${decipher(deployment.handicapAddress)}/v1`;
  },
  get USGA_MEMBER_URL() {
    return decipher(deployment.handicapMemberAddress);
  },
  get ATH() {
    return decipher(deployment.credential);
  },
  get CRYPTSECRETKEY() {
    return decipher(deployment.biometricPassphrase);
  },
  get CORV_POST_ROUND_URL() {
    return decipher(deployment.postRoundAddress);
  },
  get WEBSITE_URL() {
    return decipher(deployment.websiteAddress);
  },
  get SHOP_URL() {
    return decipher(deployment.shopAddress);
  },
  get STORE_URL_ANDROID() {
    return decipher(deployment.androidStoreAddress);
  },
  get STORE_URL_IOS() {
    return decipher(deployment.iosStoreAddress);
  },
  get ANALYTICS_SLASH() {
    return decipher(deployment.analyticsSlash);
  },
  get INITIALS_PICTURE_URL() {
    return decipher(deployment.initialsPictureAddress);
  },
  get VIDEO_SHORT_LINK_HOST() {
    return decipher(deployment.videoShortLinkHost);
  },
  get VIDEO_PICTURE_URL() {
    return decipher(deployment.videoPictureAddress);
  },
  get VIDEO_PLAYER_URL() {
    return decipher(deployment.videoPlayerAddress);
  },
  get WEB_FONT_URL() {
    return decipher(deployment.webFontAddress);
  },
  VERSION_ANDROID: '1.6.1',
  VERSION_IOS: '1.6.0',
  ...storageKeys,
};
