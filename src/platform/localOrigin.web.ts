/** In a browser the local backend is whatever served the page: one build works on any port. */
export const localOrigin = (): string => window.location.origin;
