/**
 * Says a text aloud; nothing tells the caller when it ends.
 */
export type Speech = { speak(text: string): void };
