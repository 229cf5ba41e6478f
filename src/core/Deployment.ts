import type { CourseIdentity } from '@/core/defaultCourse';

/**
 * What differs from one deployment of the app to another: addresses, keys and ciphers. One module of this shape is
 * chosen when the app is built (see CONTRIBUTING.md); the enciphered values are deciphered when `AppConfig` reads them.
 */
export type Deployment = {
  /** The app server's address; requests go to its "/api", the realtime connection to the address itself. */
  serverAddress: string;
  imageAddress: string;
  courseDataAddress: string;
  courseDataKey: string;
  courseDataSecret: string;
  handicapAddress: string;
  /** The handicap service's web page for those who aren't members yet. */
  handicapMemberAddress: string;
  /** The app's own credential, sent with every request to the app server. */
  credential: string;
  biometricPassphrase: string;
  postRoundAddress: string;
  sessionRecordingKey: string;
  /** The maker's web site, without a closing slash. */
  websiteAddress: string;
  /** The maker's shop. */
  shopAddress: string;
  /** The app's page in each platform's store. */
  androidStoreAddress: string;
  iosStoreAddress: string;
  /**
   * What stands for "/" in the session token that ends the address of the web analytics: five characters, which the
   * analytics turn back.
   */
  analyticsSlash: string;
  /** The service that draws golfers' initials for those without a picture, without a closing slash. */
  initialsPictureAddress: string;
  /** The service that hosts the videos: the host name of its short links … */
  videoShortLinkHost: string;
  /** … where its still pictures are, with a closing slash … */
  videoPictureAddress: string;
  /** … and its player, to which a video's id is added. */
  videoPlayerAddress: string;
  /** A style sheet with the Roboto fonts, for pages that the server writes. */
  webFontAddress: string;
  /** The web addresses whose links open the app. */
  linkPrefixes: string[];
  defaultCourse: CourseIdentity;
  /** Deciphers a setting of this deployment or of the profile; gives plain text back unchanged. */
  decipher(text: string): string;
  /** Enciphers the JSON text that goes out as `_pl`. */
  encipherPayload(json: string): string;
};
