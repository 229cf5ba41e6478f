import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import type { ApiResponse } from '@/api/ApiService';
import type {
  DeviceChanges,
  PairingRecord,
  Product,
  Registration,
  UserDevice,
  WarrantyApplication,
  WarrantyLead,
  WarrantyRecord,
} from '@/store/devices/records';
import { family, familyReducers } from '@/store/families';

const answers = {
  productList: null as ApiResponse<Product[]> | null,
  deviceList: null as { data: UserDevice[] } | null,
  registerDeviceRes: null as ApiResponse | null,
  tutorialList: null as ApiResponse<{ title: string; youtubeVideoLink: string }[]> | null,
  deleteDeviceRes: null as ApiResponse | null,
  deviceDataResponse: null as ApiResponse | null,
  defaultDeviceResponse: null as ApiResponse | null,
  warrantyListResponse: null as ApiResponse<WarrantyRecord[]> | null,
  warrantyApplyResponse: null as ApiResponse<{ lineItems: WarrantyLead[] }> | null,
  registerFleetDeviceRes: null as ApiResponse<{ is_fleet: boolean }> | null,
  /** Each device's settings as the account has them, for all that the app knows; by its id. */
  savedSettings: null as Readonly<Record<string, UserDevice['basicSetting']>> | null,
  /** The devices whose settings were saved since the list was last asked for, which may lack that. */
  savedSinceAsked: [] as string[],
  /** The device whose new settings the server refused last. */
  refusedDevice: null as string | null,
};

type Settings = { id: string; basicSetting: UserDevice['basicSetting'] };

/** The product catalogue and the devices registered to the account. */
const slice = createSlice({
  name: 'Devices',
  initialState: { status: '', ...answers, error: null as unknown },
  reducers: {
    ...familyReducers({
      productList: family({ answer: 'productList' }),
      deviceList: family({ answer: 'deviceList' }),
      registerDevice: family<Registration>({ answer: 'registerDeviceRes' }),
      tutorialList: family<{ id: string; lang: string }>({ answer: 'tutorialList' }),
      deleteDevice: family<string>({ answer: 'deleteDeviceRes' }),
      updateDeviceData: family<{ id: string; data: DeviceChanges }>({ answer: 'deviceDataResponse' }),
      defaultDevice: family<{ user_device_id: string }>({ answer: 'defaultDeviceResponse' }),
      warrantyList: family({ answer: 'warrantyListResponse' }),
      warrantyApply: family<WarrantyApplication>({ answer: 'warrantyApplyResponse' }),
      registerFleetDevice: family<PairingRecord>({ answer: 'registerFleetDeviceRes', keepsError: true }),
    }),
    /** Saves the settings that it carries, and leaves the device's others as the account has them. */
    saveSettings(state, { type }: PayloadAction<Settings>) {
      state.status = type;
    },
    settingsSaved(state, { type, payload }: PayloadAction<Settings>) {
      state.savedSettings = { ...state.savedSettings, [payload.id]: payload.basicSetting };
      state.savedSinceAsked.push(payload.id);
      state.status = type;
    },
    settingsRefused(state, { type, payload }: PayloadAction<string>) {
      state.refusedDevice = payload;
      state.status = type;
    },
    deviceListRequest(state, { type }: PayloadAction<void>) {
      state.savedSinceAsked = [];
      state.status = type;
    },
    deviceListSuccess(state, { type, payload }: PayloadAction<unknown>) {
      const deviceList = payload as { data: UserDevice[] };
      const settings = deviceList.data.map(({ _id, basicSetting }) => {
        const isSaved = state.savedSinceAsked.includes(_id);
        return [_id, (isSaved && state.savedSettings?.[_id]) || (basicSetting ?? {})];
      });
      state.savedSettings = Object.fromEntries(settings);
      state.deviceList = deviceList;
      state.status = type;
    },
    /** Without an answer the golfer has no devices. */
    deviceListFailure(state, { type }: PayloadAction<unknown>) {
      state.deviceList = { data: [] };
      state.status = type;
    },
    logout(state, _action: PayloadAction<'logout'>) {
      Object.assign(state, answers);
    },
  },
});

export const devicesActions = slice.actions;
export default slice.reducer;
