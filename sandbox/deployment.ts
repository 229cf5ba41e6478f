/*
 * Describes the sandbox server to the app as a deployment: where each service lies, the keys it
 * expects and how texts are enciphered. The addresses are paths below the one that sandboxAddress
 * gives, so a single server plays all the services. Settings and payloads have a passphrase each,
 * and whoever reads them at the other end must use the same one.
 */
import { decrypte, encrypte, isEnciphered } from '@/core/cipher';
import type { Deployment } from '@/core/Deployment';
import { sandboxAddress } from './address';

/** The sandbox's passphrases. They guard nothing: everything they encipher is in this folder. */
export const SETTINGS_PASSPHRASE = 'sandbox settings';
export const PAYLOAD_PASSPHRASE = 'sandbox payloads';

/** The deployment that the app is built with unless another is chosen: the sandbox server and its invented world. */
const sandbox: Deployment = {
  // The addresses are getters because pointAppAt can move the server after this module has loaded;
  // a plain value would keep the old address.
  get serverAddress() {
    return sandboxAddress();
  },
  get imageAddress() {
    return `${sandboxAddress()}/pictures/`;
  },
  get courseDataAddress() {
    return `${sandboxAddress()}/igolf`;
  },
  get handicapAddress() {
    return `${sandboxAddress()}/ghin`;
  },
  get handicapMemberAddress() {
    return `${sandboxAddress()}/website/handicap/members`;
  },
  get postRoundAddress() {
    return `${sandboxAddress()}/post-round`;
  },
  get websiteAddress() {
    return `${sandboxAddress()}/website`;
  },
  get shopAddress() {
    return `${sandboxAddress()}/website/shop`;
  },
  get androidStoreAddress() {
    return `${sandboxAddress()}/website/store/android`;
  },
  get iosStoreAddress() {
    return `${sandboxAddress()}/website/store/ios`;
  },
  analyticsSlash: 'SLASH',
  get videoPictureAddress() {
    return `${sandboxAddress()}/videos/`;
  },
  get videoPlayerAddress() {
    return `${sandboxAddress()}/videos/player/`;
  },
  get webFontAddress() {
    return `${sandboxAddress()}/fonts/roboto.css`;
  },
  videoShortLinkHost: 'youtu.be',
  get initialsPictureAddress() {
    return `${sandboxAddress()}/initials`;
  },
  courseDataKey: 'sandbox-course-key',
  courseDataSecret: 'sandbox-course-secret',
  credential: 'sandbox-app-credential',
  biometricPassphrase: 'sandbox biometrics',
  sessionRecordingKey: 'sandbox00000000',
  linkPrefixes: ['https://app.corvane.example'],
  defaultCourse: {
    id_course: 'SBX000000001',
    courseName: 'Alder Hollow Golf Course',
    latitude: 39.7817,
    longitude: -89.6501,
    address1: '1200 Alder Hollow Road',
    address2: '',
    city: 'Springfield',
    zipCode: '62704',
    stateFull: 'Illinois',
    stateShort: 'IL',
    id_state: 14,
    otherState: '',
    countryFull: 'United States',
    countryShort: 'USA',
    id_country: 840,
    email: 'proshop@alderhollow.example',
  },
  // Text that isn't enciphered passes through unchanged, so plain and enciphered settings can be
  // mixed.
  decipher: (text) => (isEnciphered(text) ? decrypte(text, SETTINGS_PASSPHRASE) : text),
  encipherPayload: (json) => encrypte(json, PAYLOAD_PASSPHRASE),
};

export default sandbox;
