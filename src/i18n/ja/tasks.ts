import type { Translated } from '../translated';

export const tasks: Translated<'tasks'> = {};
