import { reachability } from '@/native/reachability';

/** Asks once whether the phone is connected: resolves with true, else fails with what the phone says. */
export async function connectionrequest(): Promise<true> {
  let connected: boolean | null;
  try {
    connected = await reachability.isConnected();
  } catch {
    throw false;
  }
  if (!connected) throw connected;
  return true;
}
