type UploadRequest = { method: string; headers: Record<string, string>; body: FormData; signal: AbortSignal };

/** As much of an answer as its reader needs. */
export type UploadAnswer = Pick<Response, 'ok' | 'status' | 'text'>;

export type Uploads = {
  /** Sends a form with files, as `fetch` does, and calls back each time that some of it has gone out. */
  send(address: string, request: UploadRequest, onProgress: () => void): Promise<UploadAnswer>;
};
