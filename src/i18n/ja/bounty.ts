/*
 * Leaves `bounty` without Japanese texts, as its type permits.
 */
import type { Translated } from '../translated';

export const bounty: Translated<'bounty'> = {};
