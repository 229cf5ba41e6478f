const { createHash } = require('node:crypto');
const path = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// The deployment (server addresses, keys, ciphers) is chosen when the app is built.
const sandbox = path.resolve(__dirname, 'sandbox/deployment.ts');
const deployment = path.resolve(__dirname, process.env.CORVANE_DEPLOYMENT ?? sandbox);

config.resolver.resolveRequest = (context, name, platform) => {
  if (name !== '@/deployment') return context.resolveRequest(context, name, platform);
  if (platform === 'web' && deployment !== sandbox) {
    // Every browser is the simulated phone, which lets anybody prove to be anybody.
    throw new Error('The app is built for browsers only with the sandbox: unset CORVANE_DEPLOYMENT.');
  }
  return { type: 'sourceFile', filePath: deployment };
};

// The local database of the browser.
config.resolver.assetExts.push('wasm');

// In the browser, what several screens share is a file of its own, which pages would load before the app. The splash
// needs none of it: the app is told the file's name and loads it with the first screen (src/app/polyfills.web.ts).
const serialize = config.serializer.customSerializer;
config.serializer.customSerializer = Object.assign(async (...input) => {
  const output = await serialize(...input);
  const shared = output.artifacts?.find(({ filename }) => filename.includes('/__common-'));
  const app = shared && output.artifacts.find(({ metadata }) => metadata.requires?.includes(shared.filename));
  if (app) {
    shared.metadata.isAsync = true;
    app.metadata.requires = app.metadata.requires.filter((filename) => filename !== shared.filename);
    app.source += `\nglobalThis.sharedByScreens = ${JSON.stringify(`/${shared.filename}`)};`;
    const hash = createHash('md5').update(app.source).digest('hex');
    app.filename = app.filename.replace(/[0-9a-f]{32}/, hash);
  }
  return output;
}, serialize);

module.exports = config;
