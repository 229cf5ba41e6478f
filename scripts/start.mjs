/*
 * Runs the bundler and the sandbox server as two child processes that end together with this one.
 * The packages come first, then two free ports; the server starts only after the bundler has
 * delivered its first script, and gets the bundler's address.
 */
import { spawn } from 'node:child_process';
import { createServer } from 'node:net';
import { createInterface } from 'node:readline';
import { environment, expo, sandboxServer } from './lib/commands.mjs';
import { installPackages, project } from './lib/install.mjs';

installPackages();

const bundlerPort = await freePort(8081);
const port = await freePort(Number(process.env.PORT ?? 8080));
const bundler = `http://localhost:${bundlerPort}`;

const building = start(expo('start', '--port', String(bundlerPort), '--localhost'), ['ignore', 'pipe', 'inherit']);
// Not awaited, for it reads until the output ends.
showBuildMessages(building.stdout);
console.log('Building the app …');
await firstBuild();
start(sandboxServer('--port', String(port), '--app', bundler), 'inherit');

/** Either half is of no use without the other. */
function start([command, ...parameters], stdio) {
  const child = spawn(command, parameters, { cwd: project, env: environment, stdio });
  // The code is null when a signal ended the child, which counts as 1.
  child.on('exit', (code) => process.exit(code ?? 1));
  process.on('exit', () => child.kill());
  return child;
}

/** What the bundler says once it has introduced itself, without the ways through its own code. */
async function showBuildMessages(output) {
  let introduced = false;
  for await (const line of createInterface({ input: output })) {
    if (introduced && !/^\s+at .*node_modules/.test(line)) console.log(line);
    // Set after the print, so the introducing line itself stays hidden.
    introduced ||= line.startsWith('Logs for your project');
  }
}

/** Waits for the page and its script, so that the browser needn't. */
async function firstBuild() {
  for (;;) {
    try {
      const page = await (await fetch(bundler)).text();
      const script = page.match(/<script[^>]* src="([^"]+)"/)?.[1];
      // Reading the body to its end waits for the whole script.
      if (script) await (await fetch(new URL(script.replaceAll('&amp;', '&'), bundler))).arrayBuffer();
      return;
    } catch {
      // The fetch fails until the bundler listens, so it tries again.
      await new Promise((resolve) => setTimeout(resolve, 300));
    }
  }
}

function freePort(wanted) {
  return new Promise((resolve) => {
    const probe = createServer();
    // Steps of two keep 8081 odd and the default 8080 even, so the two searches can't meet.
    probe.once('error', () => resolve(freePort(wanted + 2)));
    probe.listen(wanted, () => probe.close(() => resolve(wanted)));
  });
}

// A signal's default ending would skip the exit handlers that stop the children.
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => process.exit(0));
