/*
 * Leaves `artifact` without Japanese texts, which the `Translated` type allows.
 */
import type { Translated } from '../translated';

export const artifact: Translated<'artifact'> = {};
