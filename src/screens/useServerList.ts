import { useCallback, useEffect, useState } from 'react';
import type { ApiResponse } from '@/api/ApiService';
import { whenConnected } from '@/core/connectionrequest';
import { deviceOperations } from '@/device';
import { useReconnection } from '@/social/realtime';

/** Some lists are the same in every language. */
type ListRequest = { busy: boolean; send: ((language: string) => void) | (() => void) };

/** Asks for a list in the golfer's language when its page opens. There is none while the first one is on its way. */
export function useServerList<Entry>({ busy, send }: ListRequest, answer: ApiResponse<Entry[]> | null) {
  const [isAsked, setIsAsked] = useState(false);

  const load = useCallback(() => {
    whenConnected(() => send(deviceOperations.getLan())).then(() => setIsAsked(true));
  }, [send]);
  useEffect(load, [load]);
  useReconnection(load, { unless: busy || answer !== null });

  if (Array.isArray(answer?.data)) return answer.data;
  return busy || !isAsked ? undefined : [];
}
