import type { Translated } from '../translated';

export const poll: Translated<'poll'> = {};
