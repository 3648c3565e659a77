/*
 * Leaves `me` without Spanish texts; the empty table still type-checks.
 */
import type { Translated } from '../translated';

export const me: Translated<'me'> = {};
