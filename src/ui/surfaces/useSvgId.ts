import { useId } from 'react';

/** A name for a gradient, pattern or filter. On a web page all drawings share their names, hidden screens included. */
export const useSvgId = (): string => useId().replace(/\W/g, '');
