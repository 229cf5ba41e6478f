/** The state of the phone's Bluetooth adapter, in the platform's words. */
export type AdapterState = 'poweredOn' | 'poweredOff' | 'unknown' | 'unsupported' | 'unauthorized';

export type Bluetooth = {
  adapterState(): Promise<AdapterState>;
  onAdapterState(handler: (state: AdapterState) => void): () => void;
};
