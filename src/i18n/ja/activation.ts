import type { Translated } from '../translated';

export const activation: Translated<'activation'> = {};
