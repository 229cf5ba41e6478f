import { getRandomValues } from 'expo-crypto';

// Phones lack the web's source of random bytes, which the ciphers draw from.
globalThis.crypto ??= { getRandomValues } as unknown as Crypto;
