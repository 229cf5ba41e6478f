/**
 * Where the sandbox server stands. In the browser it serves the page itself; situations that the page's address names
 * ("?server=maintenance") become the first part of every request's path, where the server looks for them.
 */
let address = inBrowser() ? window.location.origin : 'http://localhost:8080';
const situations = inBrowser() ? (new URLSearchParams(window.location.search).get('server') ?? '') : '';

function inBrowser(): boolean {
  return typeof window !== 'undefined' && Boolean(window.location?.origin);
}

export function sandboxAddress(): string {
  return situations ? `${address}/~${encodeURIComponent(situations)}` : address;
}

/** Points the app at a sandbox server of a test's own. */
export function pointAppAt(newAddress: string): void {
  address = newAddress;
}
