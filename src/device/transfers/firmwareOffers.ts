import { jsonHeaders, postApi } from '@/api/ApiService';
import { AppConfig } from '@/core/AppConfig';
import { getHexToText } from '@/core/Utils';
import { readDevice } from '@/device/link/devicePrimitives';
import { getDeviceCharacteristic } from '@/device/link/gatt';
import { sessionToken } from '@/store/appStore';

type Offer = { firmwareVersion: string; firmwareUrl: string };

/** The one firmware there is for the Lumora GO. */
const LUMORA_GO_VERSION = '1.54';
const LUMORA_GO_FILE = 'corvane-app/lumora_go_1.54.bin';

export const lumoraGoOffer = (): Offer => ({
  firmwareVersion: LUMORA_GO_VERSION,
  firmwareUrl: AppConfig.IMAGE_URL + LUMORA_GO_FILE,
});

/** The firmware that the server has for a Dravik or a Kestrin+, false when it has the one that the device runs. */
export async function getDravikKestrinServerVersion(
  peripheralId: string,
  name: string,
  id_product: unknown,
  batch_no: number,
): Promise<Offer | false> {
  const table = getDeviceCharacteristic(name);
  const answer = table && (await readDevice(peripheralId, table.FirmwareVersion_S, table.FirmwareVersion_C));
  const firmwareVersion = answer && getHexToText(answer.value);
  return firmwareVersion ? lookUp({ id_product, firmwareVersion, batch_no }) : false;
}

/** The same for one part of a Lumora, "speaker" or "lcd", whose version is known. */
export function getFirmwareFromServer(
  id_product: unknown,
  firmwareVersion: string,
  batch_no: number,
  firmwareType = '',
): Promise<Offer | false> {
  return lookUp({ id_product, firmwareVersion, batch_no, firmwareType });
}

async function lookUp(installed: { firmwareVersion: string; [field: string]: unknown }): Promise<Offer | false> {
  try {
    const headers = jsonHeaders(sessionToken());
    const { data } = await postApi('product/firmware/update', installed, headers);
    const offer = (data as { data?: Offer } | null)?.data;
    // An older one is an offer as well: that is how a faulty version is taken back.
    return offer?.firmwareVersion && offer.firmwareVersion !== installed.firmwareVersion ? offer : false;
  } catch (error) {
    console.warn('The server was not asked for firmware', error);
    return false;
  }
}
