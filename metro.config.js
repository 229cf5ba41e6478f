const path = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// The deployment (server addresses, keys, ciphers) is chosen when the app is built.
const deployment = path.resolve(__dirname, process.env.CORVANE_DEPLOYMENT ?? 'sandbox/deployment.ts');

config.resolver.resolveRequest = (context, name, platform) =>
  name === '@/deployment'
    ? { type: 'sourceFile', filePath: deployment }
    : context.resolveRequest(context, name, platform);

module.exports = config;
