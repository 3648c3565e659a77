import type { Translated } from '../translated';

export const inbox: Translated<'inbox'> = {};
