// Phone builds have a single bundle; only the browser's is split.
export {};
