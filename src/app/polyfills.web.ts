// Browsers bring everything themselves.
export {};
