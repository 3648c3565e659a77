// A phone has all screens in one bundle; only the browser needs to be told which come first.
export {};
