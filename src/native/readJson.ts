/** Reads JSON that lay on the phone or came from outside; undefined when there is none or it is broken. */
export function readJson<Value>(text: string | null | undefined): Value | undefined {
  if (!text) return undefined;
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}
