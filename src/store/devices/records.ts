/** A model of the product catalogue. */
export type Product = {
  _id: string;
  /** The product's number at the warranty service. */
  productId: string | number;
  title: string;
  /** The model's key. */
  slug: string;
  /** Picture paths: the one for lists and cards, then the one of the warranty. */
  image: string[];
  /** The names under which the model advertises. */
  bluetoothDeviceName: string[];
  warranty_available: boolean;
  /** In years. */
  warranty_period: number;
};

/** A device registered to the account. */
export type UserDevice = {
  _id: string;
  product: Product;
  /** The `_id` of its product. */
  productId: string;
  deviceName: string;
  /** "-" when the device wasn't read. */
  serialNumber: string;
  osVersion: string;
  /** The advertised name. */
  peripheralName: string;
  /** How Bluetooth knows it on each platform. */
  androidSerialNumber: string;
  iosSerialNumber: string;
  /** The one of its model that the app works with. */
  is_default: boolean;
  isRegisterComplete: boolean;
  is_fleet: boolean;
  /** The model's settings. */
  basicSetting: Record<string, unknown>;
};

/** A device as pairing found and read it. */
export type PairingRecord = {
  serialNumber: string;
  osVersion: string;
  battery: string | number;
  productId: string;
  peripheralName: string;
  peripheralId: string;
  androidSerialNumber?: string;
  iosSerialNumber?: string;
  deviceName: string;
};

export type Registration = PairingRecord & {
  purchaseId: string;
  socialMediaId: string;
  email: string;
  isRegisterComplete: true;
};

/** What of a registered device can change. */
export type DeviceChanges = Partial<
  Pick<UserDevice, 'basicSetting' | 'peripheralName' | 'androidSerialNumber' | 'iosSerialNumber' | 'osVersion'>
> & { batch_no?: string | number };

/** What the page for the protection plan is opened with. */
export type WarrantyLead = { transactionId: string; leadToken: string };

export type WarrantyRecord = {
  expiry_date: string;
  isPaid: boolean;
  line_item: WarrantyLead & {
    product: {
      slug: string;
      image: string[];
      /** The golfer's name for the device; only registered devices have one. */
      custom_device_name?: string;
      /** The serial number. */
      identifiers?: { barcode?: string };
    };
  };
};

export type WarrantyApplication = {
  first_name: string;
  last_name: string;
  email: string;
  phone: string;
  product_name: string;
  productId: string | number;
  serial_number: string;
  /** Where the device was bought. */
  city: string;
};
