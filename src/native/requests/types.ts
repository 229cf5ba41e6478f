type Request = { method: string; headers: Record<string, string>; body?: string | FormData; signal: AbortSignal };

export type Requests = {
  /**
   * Sends a request and reads its answer, and calls back each time that some of either has moved. Rejects where the
   * connection breaks, or `signal` breaks it off.
   */
  send(address: string, request: Request, onProgress: () => void): Promise<{ status: number; text: string }>;
};
