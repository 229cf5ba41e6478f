import { spawn } from 'node:child_process';
import { createServer } from 'node:net';
import path from 'node:path';
import { installPackages, project } from './lib/install.mjs';

installPackages();
const { expo, expoEnvironment } = await import('./lib/expo.mjs');

const bundlerPort = await freePort(8081);
const port = await freePort(Number(process.env.PORT ?? 8080));
const bundler = `http://localhost:${bundlerPort}`;

start(process.execPath, [expo, 'start', '--port', String(bundlerPort), '--localhost'], {
  env: expoEnvironment,
  stdio: ['ignore', 'ignore', 'inherit'],
});
console.log('Building the app …');
await firstBuild();
start(
  process.execPath,
  [
    path.join(project, 'node_modules/tsx/dist/cli.mjs'),
    'sandbox/server/main.ts',
    '--port',
    String(port),
    '--app',
    bundler,
  ],
  {
    stdio: 'inherit',
  },
);

/** Either half is of no use without the other. */
function start(command, parameters, options) {
  const child = spawn(command, parameters, { cwd: project, ...options });
  child.on('exit', (code) => process.exit(code ?? 1));
  process.on('exit', () => child.kill());
  return child;
}

/** Waits for the page and its script, so that the browser needn't. */
async function firstBuild() {
  for (;;) {
    try {
      const page = await (await fetch(bundler)).text();
      const script = page.match(/<script[^>]* src="([^"]+)"/)?.[1];
      if (script) await (await fetch(new URL(script.replaceAll('&amp;', '&'), bundler))).arrayBuffer();
      return;
    } catch {
      await new Promise((resolve) => setTimeout(resolve, 300));
    }
  }
}

function freePort(wanted) {
  return new Promise((resolve) => {
    const probe = createServer();
    probe.once('error', () => resolve(freePort(wanted + 2)));
    probe.listen(wanted, () => probe.close(() => resolve(wanted)));
  });
}

for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => process.exit(0));
