/**
 * Clears nothing and returns undefined, but records its calls.
 */
export const clearWebCookies = jest.fn();
