import type { Translated } from '../translated';

export const comments: Translated<'comments'> = {};
