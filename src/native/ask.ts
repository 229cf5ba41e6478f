/** Asks a platform module something; without the module or the method the answer is undefined. */
export function ask<Answer>(
  module: Record<string, unknown> | null | undefined,
  method: string,
  ...parameters: unknown[]
): Promise<Answer | undefined> {
  return new Promise((resolve) => {
    if (typeof module?.[method] === 'function') module[method](...parameters, resolve);
    else resolve(undefined);
  });
}
