// A phone is the real thing: there is nothing to simulate.
export {};
