const letThrough = [
  '(jest-)?react-native',
  '@react-native(-community)?',
  'expo(nent)?',
  '@expo(nent)?/.*',
  '@expo-google-fonts/.*',
  '@react-navigation/.*',
  'react-redux',
  'redux-saga',
  '@redux-saga/.*',
  'immer',
  'reselect',
  'redux',
  '@reduxjs/.*',
  '@noble/.*',
];

module.exports = {
  preset: 'jest-expo',
  // A busy machine takes its time; a test that hangs ends all the same.
  testTimeout: 300_000,
  restoreMocks: true,
  testMatch: ['<rootDir>/{src,sandbox}/**/*.test.{ts,tsx}'],
  setupFilesAfterEnv: ['<rootDir>/sandbox/phone/setUpTests.ts'],
  transformIgnorePatterns: [`node_modules/(?!(${letThrough.join('|')}))`],
  moduleNameMapper: {
    '^@/deployment$': '<rootDir>/sandbox/deployment.ts',
    // Tests run on the simulated phone, as the browser does.
    '^@/native/readJson$': '<rootDir>/src/native/readJson.ts',
    '^@/native/(\\w+)$': '<rootDir>/src/native/$1/index.web.ts',
    '^@/(.*)$': '<rootDir>/src/$1',
    '^@sandbox/(.*)$': '<rootDir>/sandbox/$1',
  },
};
