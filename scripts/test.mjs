import { spawn } from 'node:child_process';
import { existsSync, mkdirSync, readFileSync, rmSync } from 'node:fs';
import path from 'node:path';
import { environment, exportApp, tool } from './lib/commands.mjs';
import { installChromium, installPackages, project } from './lib/install.mjs';

/**
 * Runs everything that must hold before a change lands: "npm test". What takes the whole machine comes last, so that
 * the tests get on in their own time. With names ("npm test types lint") it runs those steps alone, and with a part of
 * a file's path ("npm test browser account") only its tests.
 */
installPackages();
const reports = path.join(project, 'dist/reports');
mkdirSync(reports, { recursive: true });

const jest = (name, ...parameters) =>
  tool(
    'jest/bin/jest.js',
    '--ci',
    '--json',
    `--outputFile=${path.join(reports, `${name}.json`)}`,
    ...parameters,
    ...files,
  );

const steps = {
  types: () => runCommand(tool('typescript/bin/tsc', '--noEmit')),
  lint: () => runCommand(tool('@biomejs/biome/bin/biome', 'ci', '--error-on-warnings', '--colors=off')),
  tests: () => runCommand(jest('tests')),
  phones: () => runCommand(exportApp('phones', 'android', 'ios')),
  browser: async () => {
    const chromium = installChromium();
    await runCommand(exportApp('web', 'web'));
    await runCommand(jest('browser', '--config', 'e2e/jest.config.js'), { CHROMIUM: chromium });
  },
};

const words = process.argv.slice(2);
const files = words.filter((word) => !steps[word]);
const named = words.filter((word) => steps[word]);
const names = named.length ? named : files.length ? ['tests'] : Object.keys(steps);
let passed = 0;
let failed = 0;
const last = ['phones', 'browser'];
await Promise.all(names.filter((name) => !last.includes(name)).map(runStep));
await Promise.all(names.filter((name) => last.includes(name)).map(runStep));
console.log(`\n${passed} passed, ${failed} failed`);
process.exit(failed ? 1 : 0);

async function runStep(name) {
  const start = Date.now();
  const report = path.join(reports, `${name}.json`);
  rmSync(report, { force: true });
  let problem = null;
  try {
    await steps[name]();
  } catch (error) {
    problem = error.message;
  }
  // A step counts its tests one by one; without a test that failed it is itself what passed or failed.
  const tests = existsSync(report)
    ? JSON.parse(readFileSync(report, 'utf8'))
    : { numPassedTests: 0, numFailedTests: 0 };
  passed += tests.numPassedTests + (problem ? 0 : tests.numPassedTests ? 0 : 1);
  failed += tests.numFailedTests + (problem && !tests.numFailedTests ? 1 : 0);
  const seconds = ((Date.now() - start) / 1000).toFixed(0);
  console.log(`${problem ? '✗' : '✓'} ${name} (${seconds} s)${problem ? `\n${problem}` : ''}`);
}

/** Resolves when the command succeeds; its output shows only when it fails. */
function runCommand([command, ...parameters], settings = {}) {
  return new Promise((resolve, reject) => {
    const child = spawn(command, parameters, {
      cwd: project,
      env: { ...environment, NO_COLOR: '1', ...settings },
      stdio: ['ignore', 'pipe', 'pipe'],
    });
    const output = [];
    child.stdout.on('data', (text) => output.push(text));
    child.stderr.on('data', (text) => output.push(text));
    child.on('error', reject);
    child.on('close', (code) => (code === 0 ? resolve() : reject(new Error(Buffer.concat(output).toString().trim()))));
  });
}
