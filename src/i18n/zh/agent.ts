/*
 * Fills the agent namespace with an empty table, which its type accepts.
 */
import type { Translated } from '../translated';

export const agent: Translated<'agent'> = {};
