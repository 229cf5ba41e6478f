/*
 * Starts the sandbox from the command line and prints its address and who can sign in.
 */
import { parseArgs } from 'node:util';
import { signInHints, startSandbox } from './index';

const { values } = parseArgs({
  options: { port: { type: 'string' }, app: { type: 'string' }, dist: { type: 'string' } },
});
const print = (line: string) => console.log(line);

startSandbox({ ...values, port: Number(values.port ?? 8080), print }).then(
  ({ address, world }) => {
    print(`\nThe app is at ${address}. Sign in with one of these phone numbers; codes appear here.`);
    for (const hint of signInHints(world)) print(`  ${hint}`);
    print(`${address}/as/miles opens it as Miles, signed in already.`);
  },
  (error) => {
    // A failed start, such as on a port in use, sets the exit code and lets the process end by
    // itself.
    print(error.message);
    process.exitCode = 1;
  },
);
