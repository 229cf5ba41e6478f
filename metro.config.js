const path = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// The deployment (server addresses, keys, ciphers) is chosen when the app is built.
const deployment = path.resolve(__dirname, process.env.CORVANE_DEPLOYMENT ?? 'sandbox/deployment.ts');

config.resolver.resolveRequest = (context, name, platform) =>
  name === '@/deployment'
    ? { type: 'sourceFile', filePath: deployment }
    : context.resolveRequest(context, name, platform);

// What several screens share comes as one file, which pages load before the app itself. The splash needs none of it:
// the file comes last, and src/app/polyfills.web.ts has the screens wait for it.
const serialize = config.serializer.customSerializer;
config.serializer.customSerializer = Object.assign(async (...input) => {
  const output = await serialize(...input);
  const shared = output.artifacts?.find(({ filename }) => filename.includes('/__common-'));
  const entry = shared && output.artifacts.find(({ metadata }) => metadata.requires?.includes(shared.filename));
  if (entry) {
    entry.metadata.requires = entry.metadata.requires.filter((filename) => filename !== shared.filename);
    shared.metadata.requires = [...(shared.metadata.requires ?? []), entry.filename];
  }
  return output;
}, serialize);

module.exports = config;
