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
  confirmedSettings: null as { id: string; basicSetting?: UserDevice['basicSetting'] } | null,
};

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
    saveSettings(state, { type }: PayloadAction<{ id: string; data: Pick<DeviceChanges, 'basicSetting'> }>) {
      state.status = type;
    },
    settingsSaved(state, { type }: PayloadAction<void>) {
      state.status = type;
    },
    /** The server doesn't take a device's new settings: these hold again. */
    settingsRefused(
      state,
      { type, payload }: PayloadAction<{ id: string; basicSetting?: UserDevice['basicSetting'] }>,
    ) {
      state.confirmedSettings = payload;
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
