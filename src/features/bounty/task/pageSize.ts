/** Of all lists of the marketplace. */
export const PAGE_SIZE = 20;
