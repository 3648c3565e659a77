/*
 * Leaves `common` without Spanish texts, which the `Translated` type allows.
 */
import type { Translated } from '../translated';

export const common: Translated<'common'> = {};
