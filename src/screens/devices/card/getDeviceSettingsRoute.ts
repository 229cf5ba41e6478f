const settingsRoutes = {
  lumora_p: 'LumoraPlusSettings',
  lumora_p2: 'LumoraPlus2Settings',
  lumora_go: 'LumoraGoSettings',
  dravik: 'DravikSettings',
  kestrin_plus: 'KestrinSettings',
  watch: 'AppleWatchSettings',
} as const;

/** The page with the settings of a model, which is opened with the `id` of the device. */
export function getDeviceSettingsRoute(slug: string) {
  return settingsRoutes[slug as keyof typeof settingsRoutes] ?? settingsRoutes.lumora_p;
}
