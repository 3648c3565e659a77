import { useId } from 'react';

/** A unique id for a gradient, pattern or filter. On the web all SVGs share their ids, even hidden ones. */
export const useSvgId = (): string => useId().replace(/\W/g, '');
