import type { Translated } from '../translated';

export const privacy: Translated<'privacy'> = {};
