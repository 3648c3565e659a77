import type { Translated } from '../translated';

export const world: Translated<'world'> = {};
