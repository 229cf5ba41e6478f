// Screens load while the splash plays. They wait for the page's own scripts, the last of which holds what they share.
const page = new Promise<void>((resolve) => {
  if (document.readyState === 'complete') resolve();
  else document.addEventListener('DOMContentLoaded', () => resolve(), { once: true });
});

type Loader = (path: string) => Promise<void>;
const { __loadBundleAsync: load } = globalThis as { __loadBundleAsync?: Loader };
if (load) Object.assign(globalThis, { __loadBundleAsync: (path: string) => page.then(() => load(path)) });

export {};
