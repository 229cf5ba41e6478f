const path = require('node:path');
const { withAndroidManifest } = require('expo/config-plugins');
const { require: load } = require('tsx/cjs/api');

/** Adds to app.json the web addresses of the deployment, and what has no field there. */
module.exports = ({ config }) => {
  const deployment = path.resolve(__dirname, process.env.CORVANE_DEPLOYMENT ?? 'sandbox/deployment.ts');
  const hosts = load(deployment, __filename).default.linkPrefixes.map((address) => new URL(address).host);
  const links = {
    action: 'VIEW',
    autoVerify: true,
    category: ['BROWSABLE', 'DEFAULT'],
    data: hosts.map((host) => ({ scheme: 'https', host, pathPrefix: '/t/' })),
  };
  const app = {
    ...config,
    android: { ...config.android, intentFilters: [links], googleServicesFile: process.env.GOOGLE_SERVICES_JSON },
    ios: { ...config.ios, associatedDomains: hosts.map((host) => `applinks:${host}`) },
  };
  return withScansForDevicesOnly(app);
};

/** Else Android finds no devices for golfers who keep their position to themselves. */
function withScansForDevicesOnly(config) {
  return withAndroidManifest(config, (step) => {
    const permissions = step.modResults.manifest['uses-permission'];
    const scan = permissions.find(({ $ }) => $['android:name'] === 'android.permission.BLUETOOTH_SCAN');
    scan.$['android:usesPermissionFlags'] = 'neverForLocation';
    return step;
  });
}
