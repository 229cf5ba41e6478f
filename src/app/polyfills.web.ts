type Loader = (path: string) => Promise<void>;
const page = globalThis as { __loadBundleAsync?: Loader; sharedByScreens?: string };

// An exported app keeps what its screens share in one file, which comes with the first of them (see metro.config.js).
const load = page.__loadBundleAsync;
if (load) {
  page.__loadBundleAsync = async (path) => {
    await Promise.all([path, page.sharedByScreens].map((file) => file && load(file)));
  };
}

export {};
