const base = require('../jest.config');

/** Flows through the exported app in a real browser; `npm test browser` exports it first. */
module.exports = {
  ...base,
  rootDir: '..',
  testMatch: ['<rootDir>/e2e/**/*.test.ts'],
  testEnvironment: 'node',
  setupFilesAfterEnv: [],
  testTimeout: 600_000,
};
