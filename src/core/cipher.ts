import { cbc } from '@noble/ciphers/aes.js';
import { md5 } from '@noble/hashes/legacy.js';
import { concatBytes, randomBytes, utf8ToBytes } from '@noble/hashes/utils.js';
import { base64ToBytes, bytesToBase64 } from '@/core/base64';

const MARKER = utf8ToBytes('Salted__');

/** AES-256-CBC under a passphrase, in OpenSSL's salted format: the marker, eight bytes of salt and the ciphertext. */
export function encrypte(text: string, passphrase: string): string {
  const salt = randomBytes(8);
  const { key, iv } = keyAndIv(passphrase, salt);
  return bytesToBase64(concatBytes(MARKER, salt, cbc(key, iv).encrypt(utf8ToBytes(text))));
}

/** Reverses `encrypte`; throws when the text isn't of that format or the passphrase is another one. */
export function decrypte(cipherText: string, passphrase: string): string {
  if (!isEnciphered(cipherText)) throw new Error('Not an enciphered text');
  const bytes = base64ToBytes(cipherText);
  const { key, iv } = keyAndIv(passphrase, bytes.subarray(8, 16));
  return new TextDecoder('utf-8', { fatal: true }).decode(cbc(key, iv).decrypt(bytes.subarray(16)));
}

export function isEnciphered(text: string): boolean {
  return text.startsWith('U2FsdGVkX1');
}

/** OpenSSL's EVP_BytesToKey with MD5 and one round. */
function keyAndIv(passphrase: string, salt: Uint8Array) {
  const secret = concatBytes(utf8ToBytes(passphrase), salt);
  const first = md5(secret);
  const second = md5(concatBytes(first, secret));
  const third = md5(concatBytes(second, secret));
  return { key: concatBytes(first, second), iv: third };
}
