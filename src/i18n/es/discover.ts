import type { Translated } from '../translated';

export const discover: Translated<'discover'> = {};
