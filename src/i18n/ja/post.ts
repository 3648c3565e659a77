/*
 * Gives `post` an empty Japanese table, so lookups there go on to the English one.
 */
import type { Translated } from '../translated';

export const post: Translated<'post'> = {};
