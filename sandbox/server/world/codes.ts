import { randomInt } from 'node:crypto';
import { Refusal } from '../Refusal';

/** How long a one-time code is good for, in milliseconds. */
const LIFETIME = 10 * 60_000;

/** The one-time codes sent and not yet used, by what they are for. */
export class Codes {
  private readonly sent = new Map<string, { code: string; expires: number }>();

  constructor(private readonly print: (line: string) => void) {}

  /** Sends a new code, which takes the place of an earlier one; gives the message that tells where to look. */
  send(purpose: string, receiver: string): string {
    const code = String(randomInt(1_000_000)).padStart(6, '0');
    this.sent.set(purpose, { code, expires: Date.now() + LIFETIME });
    this.print(`One-time code for ${receiver}: ${code}`);
    return "The code is on the sandbox's console.";
  }

  /** Takes a code once; refuses a wrong or an old one. */
  use(purpose: string, code: string): void {
    const sent = this.sent.get(purpose);
    if (sent?.code !== code) throw new Refusal('That code is wrong.');
    this.sent.delete(purpose);
    if (sent.expires < Date.now()) throw new Refusal('That code has expired. Ask for a new one.');
  }
}
