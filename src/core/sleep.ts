export function sleep(milliseconds: number): Promise<void> {
  return new Promise((resolve) => setTimeout(resolve, milliseconds));
}

/** What a promise brings, or nothing when it takes longer; in milliseconds. */
export function within<Result>(time: number, promise: Promise<Result>): Promise<Result | undefined> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(resolve, time);
    promise.finally(() => clearTimeout(timer)).then(resolve, reject);
  });
}
