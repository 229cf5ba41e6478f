import { sha256 } from '@noble/hashes/sha2.js';
import { utf8ToBytes } from '@noble/hashes/utils.js';
import { AppConfig } from '@/core/AppConfig';
import { bytesToBase64 } from '@/core/base64';

/**
 * Posts the page's height in points, at first without waiting for pictures and fonts, again whenever it may have changed,
 * and the address of each link pressed.
 */
const script = `
const post = (text) => window.ReactNativeWebView ? ReactNativeWebView.postMessage(text) : parent.postMessage(text, '*');
const tellHeight = () => post(String(Math.ceil(document.documentElement.getBoundingClientRect().height)));
let width = innerWidth;
addEventListener('DOMContentLoaded', tellHeight);
addEventListener('load', tellHeight);
document.addEventListener('load', tellHeight, true);
document.fonts.addEventListener('loadingdone', tellHeight);
addEventListener('resize', () => {
  if (innerWidth === width) return;
  width = innerWidth;
  tellHeight();
});
document.addEventListener('click', (event) => {
  const link = event.target.closest('a[href]');
  if (!link) return;
  event.preventDefault();
  post(link.href);
});`;

/** The only script that runs is the one above, which is known by its hash; nothing opens within the page. */
const policy = [
  `script-src 'sha256-${bytesToBase64(sha256(utf8ToBytes(script)))}'`,
  "frame-src 'none'",
  "object-src 'none'",
  "form-action 'none'",
  "base-uri 'none'",
].join('; ');

type Look = { ground: string; text: string };

/** A whole page around a piece of HTML from the server, in the colours given. */
export function serverPageDocument(html: string, { ground, text }: Look): string {
  const fonts = AppConfig.WEB_FONT_URL.replaceAll('&', '&amp;');
  return `<!doctype html>
<meta charset="utf-8">
<meta http-equiv="Content-Security-Policy" content="${policy}">
<meta name="viewport" content="width=device-width, initial-scale=1">
<link rel="preconnect" href="${fonts}" crossorigin>
<style>
body { margin: 0; padding: 20px 20px 0; background: ${ground}; overflow-wrap: anywhere }
* { color: ${text}; font-family: Roboto, sans-serif }
img, video, table { max-width: 100%; height: auto }
</style>
<script>${script}</script>
<body>${html}
<link rel="stylesheet" href="${fonts}">`;
}
