import type { Translated } from '../translated';

export const engagement: Translated<'engagement'> = {};
