/*
 * Leaves `wallet` without Spanish texts, which its type accepts.
 */
import type { Translated } from '../translated';

export const wallet: Translated<'wallet'> = {};
