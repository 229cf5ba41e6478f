/** The golfer's profile as the app server sends it; screens add the fields that they read. */
export type UserProfile = {
  _id?: string;
  is_guest?: boolean;
  show_connect_btn?: boolean;
  /** The credential of face or fingerprint sign-in on each platform; "" while it isn't set up. */
  faceId?: string;
  androidFaceId?: string;
  theme?: string;
  language?: string;
  country?: string;
  country_code?: string;
  controls?: { 'igolf-end-point'?: string; usga_settings?: string; [name: string]: unknown };
  settings?: { usga_email?: string; usga_password?: string; [name: string]: unknown };
  usga_details?: { email?: string; ghin?: string; is_connected?: boolean; [name: string]: unknown };
  [field: string]: unknown;
};
