/*
 * Leaves `auth` without Japanese texts; the empty table still type-checks.
 */
import type { Translated } from '../translated';

export const auth: Translated<'auth'> = {};
